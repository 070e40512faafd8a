#pragma once
// The skeleton of a base file: where each of its blocks lies, and a fingerprint for each piece of each block. Two peers
// that compare skeletons know which pieces one of them lacks. It is good for the stream that it was built from only.
#include "foundation/objects/ObjetInterfacable.h"
#include "netbase/file/EntetesNetFichier.h"
#include "platform/codecs/Cryptographie.h"

// The two headers are kept as records, never as elements.
ENUMERATION(TypeGenreElementSquelette, GES_EnteteNetFichier, GES_EnteteNetBase, GES_ParametresBase, GES_NetDonnee,
            GES_Commandes)
using TypeGenresElementSquelette = Ensemble<TypeGenreElementSquelette>;

// A piece of an element.
struct TypeInfosDonneesBrute {
    Integer Ordre = 0;
    Octets Empreinte;
    Int64 Debut = 0;  // from the start of the element
    Int64 Taille = 0;
};

struct IDecoupeurDonneesBrutes : virtual IInterface {
    static constexpr TGUID Id = "D1423AF5-8F23-4BE3-A396-CF9C674EF442"_guid;

    virtual Cardinal TailleEmpreinte() const = 0;
    virtual std::vector<TypeInfosDonneesBrute> Decouper(TypeGenreElementSquelette AGenre, VueOctets AData) const = 0;
};

// Pieces of one size, but for the last, and SHA-256.
class TDecoupeurDonneesBrutesStandard : public Implemente<TObjetInterfacable, IDecoupeurDonneesBrutes> {
public:
    // The data server cuts at 32 KiB: with any other size no piece is ever found equal.
    explicit TDecoupeurDonneesBrutesStandard(std::size_t ATailleBout = 0x8000) : FTailleBout(ATailleBout) {}

    Cardinal TailleEmpreinte() const override { return sizeof(EmpreinteSHA256); }
    std::vector<TypeInfosDonneesBrute> Decouper(TypeGenreElementSquelette AGenre, VueOctets AData) const override;

private:
    const std::size_t FTailleBout;
};

// A block from the first byte of its tag, or all the commands together, which have no pieces.
struct TElementSquelette {
    static constexpr VueChaine NomParametres = u"PARAMETRES";
    static constexpr VueChaine NomCommandes = u"COMMANDES";

    Chaine Nom;
    TypeGenreElementSquelette Genre = GES_NetDonnee;
    Int64 Debut = 0;
    Int64 Taille = 0;
    std::vector<TypeInfosDonneesBrute> InfosDonneesBrute;

    // Whether it is a data item of one of these names.
    bool EstParmi(const TableauChaine& ANomsDonnees) const;
};

struct TSqueletteNetFichier {
    TypeEnteteNetFichier EnteteNetFichier;
    bool GestionEnteteNetBase = false;
    TypeEnteteNetBase EnteteNetBase;
    Cardinal TailleEmpreinte = 0;
    std::vector<TElementSquelette> Elements;  // the parameters, the items, the commands if any, without a gap

    // Of all kinds for none.
    Integer GetNombreElements(TypeGenresElementSquelette AGenres = {}) const;
};

// Is told of the blocks of a file in their order, each by where it ends, and moves the stream there.
class TConstructeurSquelette {
public:
    // The stream stands behind the headers.
    TConstructeurSquelette(TFlux& AFlux, const IDecoupeurDonneesBrutes* ADecoupeur);

    void GererEnteteFichier(const TypeEnteteNetFichier& AEnteteFichier, bool AGestionEnteteNetBase,
                            const TypeEnteteNetBase& AEnteteNetBase);
    void GererParametresBase(Int64 AFin);
    void GererNetDonnee(Chaine ANomDonnee, Int64 AFin);
    void GererCommande(Int64 AFin);
    TSqueletteNetFichier Terminer() { return std::move(FSquelette); }

private:
    void AjouterElement(Chaine ANom, TypeGenreElementSquelette AGenre, Int64 AFin);

    TFlux& FFlux;
    const IDecoupeurDonneesBrutes* const FDecoupeurDonneesBrutes;
    TSqueletteNetFichier FSquelette;
    Int64 FPositionSignature;  // of the tag of the next block
};
