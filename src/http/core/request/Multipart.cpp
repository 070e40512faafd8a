#include "http/core/request/Multipart.h"

#include "platform/text/Texte.h"

namespace {

constexpr std::string_view FinLigne = "\r\n";
// The standard's own limit.
constexpr std::size_t TailleMaximaleBoundary = 70;

bool CommencePar(std::string_view ATexte, std::string_view ADebut) {
    return EgauxSansCasseAscii(ATexte.substr(0, ADebut.size()), ADebut);
}

// What stands in quotes behind ACle.
std::string_view EntreGuillemets(std::string_view ALigne, std::string_view ACle) {
    std::size_t place = ALigne.find(ACle);
    if (place == ALigne.npos)
        return {};
    ALigne.remove_prefix(place + ACle.size());
    return ALigne.substr(0, ALigne.find('"'));
}

// Takes the text up to the separator out of ATexte, with the separator. False, taking nothing, when there is none.
bool Couper(std::string_view& ATexte, std::string_view ASeparateur, std::string_view& ADebut) {
    std::size_t place = ATexte.find(ASeparateur);
    if (place == ATexte.npos)
        return false;
    ADebut = ATexte.substr(0, place);
    ATexte.remove_prefix(place + ASeparateur.size());
    return true;
}

}  // namespace

std::optional<PartieMultipart> LirePartieMultipart(std::string_view ACorps, std::string_view ABoundary,
                                                   std::string_view ANom) {
    const std::string delimiteur = "--" + std::string(ABoundary);
    const std::string finPartie = std::string(FinLigne) + delimiteur;
    std::string_view ligne;
    if (ABoundary.empty() || ABoundary.size() > TailleMaximaleBoundary)
        return std::nullopt;
    if (ACorps.starts_with(delimiteur))
        ACorps.remove_prefix(delimiteur.size());
    else if (!Couper(ACorps, finPartie, ligne))
        return std::nullopt;
    // Behind a delimiter stands the end of its line, or "--" after the last part.
    while (ACorps.starts_with(FinLigne)) {
        ACorps.remove_prefix(FinLigne.size());
        bool trouvee = false;
        PartieMultipart partie;
        do {
            if (!Couper(ACorps, FinLigne, ligne))
                return std::nullopt;
            if (CommencePar(ligne, "Content-Disposition:")) {
                trouvee = CommencePar(EntreGuillemets(ligne, " name=\""), ANom);
                partie.NomFichier = EntreGuillemets(ligne, " filename=\"");
            }
        } while (!ligne.empty());
        if (!Couper(ACorps, finPartie, partie.Contenu))
            return std::nullopt;
        if (trouvee)
            return partie;
    }
    return std::nullopt;
}
