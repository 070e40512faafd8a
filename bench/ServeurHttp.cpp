// The HTTP server with one small page and the product's access journal.
// tools/comparer-http runs it beside nginx.
#include <cstdio>

#include "http/core/server/OvServeurHttp.h"
#include "http/journals/LogHttpCommun.h"
#include "platform/text/Texte.h"

namespace {

// Serves one fixed page at the root on the port given as argument. main sets the port, the route
// to TPage and the journal before Demarrer, then handles messages on the main loop until a signal
// ends it.
class TPage : public TTraitementRequeteHttp {
protected:
    void ComposerReponse(TOvConnexionHttp&, TReponseHttp& AReponse) override {
        AReponse.Corps = u"<html><body>L'emploi du temps est publié.</body></html>";
    }
};

}  // namespace

int main(int argc, char** argv) {
    if (argc < 2) {
        std::fprintf(stderr, "%s PORT\n", argv[0]);
        return 2;
    }
    TBoucle& boucle = TBoucle::Principale();
    boucle.QuitterSurSignaux();
    Ref<TOvServeurHttp> serveur = Creer<TOvServeurHttp>(boucle);
    serveur->Port = DeAscii(argv[1]);
    serveur->Aiguilleur.AjouterLienUrl(GRH_Get, u"/", std::make_unique<TPage>());
    serveur->Journaux.AjouterJournal(Creer<TLogHttpCommun>(u"Evenements", u"\\Journaux\\.log", true, 0, false));
    serveur->Demarrer();
    // The requests are served from this loop, so the process lives as long as it turns.
    while (!boucle.EstTerminee())
        boucle.TraiterMessage();
}
