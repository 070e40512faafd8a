#pragma once
// How bodies are compressed, and the choice of an encoding that suits the client.
#include "foundation/objects/ObjetInterfacable.h"
#include "http/core/response/FormatsCompressionHttp.h"

struct ICompresseurHttp : virtual IInterface {
    static constexpr TGUID Id = "1FA5FC8D-A3C6-46DD-BABD-8DDBFF95BA0B"_guid;

    // The encoding's own name, for a client that takes any.
    virtual std::string_view Format() const = 0;
    // Some browsers announce an encoding that they can't read.
    virtual bool AccepteFormat(std::string_view AFormat, std::string_view AUserAgent) const = 0;
    // Whether nothing that the client names is one of its own.
    virtual bool EstIncompatible(const TListeFormatsCompressionHttp& AFormats, std::string_view AUserAgent) const = 0;
    // The text's UTF-8 in the zlib format, a character for each byte.
    virtual Chaine CompresserChaine(VueChaine ATexte) = 0;
    virtual Octets Compresser(VueOctets AOctets) = 0;
    // For a body that is compressed once and sent to everybody: smaller, and slower to make.
    virtual Octets CompresserPourTous(VueOctets AOctets) = 0;
};

class TCompresseurHttp : public Implemente<TObjetInterfacable, ICompresseurHttp> {
public:
    bool AccepteFormat(std::string_view AFormat, std::string_view AUserAgent) const override;
    bool EstIncompatible(const TListeFormatsCompressionHttp& AFormats, std::string_view AUserAgent) const override;
    Chaine CompresserChaine(VueChaine ATexte) override;
};

// "deflate" without the zlib envelope, which is what browsers have always expected under that name. Quick rather than small.
class TZCompresseurHttp : public TCompresseurHttp {
public:
    TZCompresseurHttp();
    ~TZCompresseurHttp() override;

    std::string_view Format() const override { return "deflate"; }
    bool AccepteFormat(std::string_view AFormat, std::string_view AUserAgent) const override;
    Octets Compresser(VueOctets AOctets) override;
    Octets CompresserPourTous(VueOctets AOctets) override;

private:
    struct TMoteur;

    const std::unique_ptr<TMoteur> FMoteur;
};

class TGestionnaireCompresseursHttp {
public:
    // Longer bodies go as they stand: every other client would wait while they are compressed.
    static constexpr std::size_t TailleMaximale = 8 << 20;

    void AjouterCompresseur(const Ref<ICompresseurHttp>& ACompresseur) { FCompresseurs.push_back(ACompresseur); }
    void Vider() { FCompresseurs.clear(); }
    // Off at first.
    bool Actif() const { return FActif; }
    void DefinirActif(bool AActif) { FActif = AActif; }

    struct Resultat {
        std::string Format;
        ICompresseurHttp* Compresseur = nullptr;  // none when the body goes as it stands
    };
    // Nothing when the client accepts no form that the server can give.
    std::optional<Resultat> Choisir(VueOctets ACorps, const TListeFormatsCompressionHttp& AFormats,
                                    std::string_view AUserAgent) const;

private:
    std::vector<Ref<ICompresseurHttp>> FCompresseurs;
    bool FActif = false;
};
