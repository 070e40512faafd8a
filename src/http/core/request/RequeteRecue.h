#pragma once
// One HTTP request as its bytes tell it: the header, read as it arrives, then the body. It knows no socket.
//
// Header fields stay bytes until somebody asks for text.
#include "http/core/request/Multipart.h"
#include "http/core/response/FormatsCompressionHttp.h"
#include "platform/files/Flux.h"

// Why a header can't be answered as a request: nobody knows where its body ends.
enum class TypeRefusRequete : Byte { Aucun, Malformee, AdresseTropLongue, LongueurRequise };

class TRequeteRecue {
public:
    // Takes what belongs to the header of one request, the next one when the last is complete. Answers how many bytes.
    std::size_t LireEntete(std::string_view AOctets);
    bool EnteteComplet() const { return FComplet; }
    TypeRefusRequete Refus() const { return FRefus; }

    std::string_view Methode() const { return Texte(FMethode); }
    std::string_view Version() const { return FVersion; }
    // The path of the address, escapes included, "/" when it has none; and what follows its "?". Hooks and treatments may
    // change them.
    Chaine& Chemin() { return FChemin; }
    const Chaine& Chemin() const { return FChemin; }
    std::string_view CheminRecu() const { return Texte(FCheminRecu); }
    std::string& Parametres() { return FParametres; }
    const std::string& Parametres() const { return FParametres; }

    // The value of a header, empty when it is absent. The last line counts when there are several.
    std::string_view Entete(std::string_view ANom) const;
    std::string_view UserAgent() const { return Entete("User-Agent"); }
    // All the lines together, since each proxy may add its own.
    std::string XForwardedFor() const;
    // Whether a page of another site makes a browser send this. Programs that are no browsers don't say.
    bool VientDUnAutreSite() const { return Entete("Sec-Fetch-Site") == "cross-site"; }
    // The header as it came, its first line included.
    std::string_view TexteEntete() const { return FTexte; }

    UInt64 LongueurCorps() const { return FLongueurCorps.value_or(0); }
    bool KeepAlive() const { return FKeepAlive; }
    // The client waits for a word before it sends the body.
    bool AttendContinue() const { return FAttendContinue; }
    Octets& Corps() { return FCorps; }
    const Octets& Corps() const { return FCorps; }

    // A parameter of the address, else of the body of a POST; empty when there is none. A hexadecimal one holds UTF-8 in
    // pairs of digits.
    Chaine GetParametre(std::string_view ANom, bool AHexadecimal = false) const;
    // The value in "name=value" pairs separated by "&", still escaped. Names ignore case.
    static std::optional<std::string_view> ExtraireValeurFormulaire(std::string_view ATexte, std::string_view ANom);
    // The type of the body without its parameters, and the separator of its parts.
    std::string_view GetTypeContenu() const;
    std::string_view GetBoundary() const;
    // A file that a form sent; null when there is none.
    std::unique_ptr<TFluxMemoire> GetFluxPartieMultipart(std::string_view ANom, Chaine& ANomFichier) const;

    TListeFormatsCompressionHttp GetFormatsCompression() const;

private:
    // A piece of FTexte.
    struct Place {
        Cardinal Debut = 0;
        Cardinal Longueur = 0;
    };
    struct Ligne {
        Place Nom;
        Place Valeur;
    };

    std::string_view Texte(Place APlace) const {
        return std::string_view(FTexte).substr(APlace.Debut, APlace.Longueur);
    }
    Place PlaceDe(std::string_view AMorceau) const;
    bool EstMultipart() const;
    std::optional<PartieMultipart> LirePartieMultipart(std::string_view ANom) const;

    void Recommencer();
    void Refuser(TypeRefusRequete ARefus);
    void TraiterLigneRecue(std::string_view ALigne);
    void AnalyserLigneRequete(std::string_view ALigne);
    void AnalyserLigneEntete(std::string_view ALigne);
    void AnalyserLongueur(std::string_view AValeur);

    std::string FTexte;
    std::size_t FDebutLigne = 0;
    std::vector<Ligne> FLignes;
    Place FMethode;
    Place FCheminRecu;
    std::string FVersion;
    Chaine FChemin;
    std::string FParametres;
    Octets FCorps;
    std::optional<UInt64> FLongueurCorps;
    TypeRefusRequete FRefus = TypeRefusRequete::Aucun;
    bool FComplet = true;
    bool FKeepAlive = false;
    bool FAttendContinue = false;
};
