#include "http/core/response/FormatsCompressionHttp.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

namespace {

// Far more than any browser sends; the cost of choosing grows with the square.
constexpr std::size_t NombreMaximal = 32;

// The weight that stands behind the name, "q=0.5"; 1 for anything else.
Double LirePoids(std::string_view AParametres) {
    if (!EgauxSansCasseAscii(SansBlancs(ExtraireJusquASeparateur(AParametres, '=')), "q"))
        return 1;
    return LireReel(DeAscii(SansBlancs(AParametres)), u'.').value_or(1);
}

}  // namespace

TListeFormatsCompressionHttp::TListeFormatsCompressionHttp(std::string_view AValeur) {
    Double plusFaible = 1;
    bool avecIdentite = false;
    while (!AValeur.empty() && FFormats.size() < NombreMaximal) {
        std::string_view parametres = ExtraireJusquASeparateur(AValeur, ',');
        std::string_view nom = SansBlancs(ExtraireJusquASeparateur(parametres, ';'));
        if (nom.empty())
            continue;
        Double poids = LirePoids(parametres);
        if (poids > 0)
            plusFaible = std::min(plusFaible, poids);
        avecIdentite |= nom == "*" || EgauxSansCasseAscii(nom, "identity");
        Inserer(nom, poids);
    }
    if (!avecIdentite)
        Inserer("identity", plusFaible / 2);
}

void TListeFormatsCompressionHttp::Inserer(std::string_view ANom, Double APoids) {
    auto place = std::find_if(FFormats.begin(), FFormats.end(), [&](auto& f) { return f.Poids < APoids; });
    FFormats.insert(place, {std::string(ANom), APoids});
}

bool TListeFormatsCompressionHttp::Contient(std::string_view ANom) const {
    return std::any_of(FFormats.begin(), FFormats.end(), [&](auto& f) { return EgauxSansCasseAscii(f.Nom, ANom); });
}
