// A request must read the same whole and byte by byte; what follows its header serves as its body.
#include <cstdlib>

#include "http/core/request/RequeteRecue.h"
#include "platform/text/Texte.h"

namespace {

std::size_t Lire(TRequeteRecue& ARequete, std::string_view ATexte, std::size_t APas) {
    std::size_t lus = 0;
    do
        lus += ARequete.LireEntete(ATexte.substr(lus, APas));
    while (lus < ATexte.size() && !ARequete.EnteteComplet());
    return lus;
}

void Exiger(bool ACondition) {
    if (!ACondition)
        std::abort();
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* ADonnees, size_t ATaille) {
    std::string_view texte = TexteDe({ADonnees, ATaille});
    while (!texte.empty()) {
        TRequeteRecue entiere, morcelee;
        std::size_t lus = Lire(entiere, texte, texte.size());
        std::size_t lusMorceles = Lire(morcelee, texte, 1);
        Exiger(entiere.EnteteComplet() == morcelee.EnteteComplet() && entiere.Refus() == morcelee.Refus());
        if (!entiere.EnteteComplet() || entiere.Refus() != TypeRefusRequete::Aucun)
            return 0;
        Exiger(lus == lusMorceles && lus > 0);
        Exiger(entiere.TexteEntete() == morcelee.TexteEntete() && entiere.Chemin() == morcelee.Chemin() &&
               entiere.LongueurCorps() == morcelee.LongueurCorps() && entiere.KeepAlive() == morcelee.KeepAlive());
        texte.remove_prefix(lus);

        std::string_view corps = texte.substr(0, std::size_t(std::min<UInt64>(entiere.LongueurCorps(), texte.size())));
        entiere.Corps().assign(corps.begin(), corps.end());
        texte.remove_prefix(corps.size());
        entiere.GetParametre("nom");
        entiere.GetParametre("parametre", true);
        Chaine nomFichier;
        entiere.GetFluxPartieMultipart("fichier", nomFichier);
        entiere.GetFormatsCompression();
        entiere.XForwardedFor();
    }
    return 0;
}
