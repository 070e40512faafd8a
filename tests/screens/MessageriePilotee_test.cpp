// Not a test: the whole server with its windows, for Messagerie_test.py to start, and an administrator who writes to the support
// service, then tries a gateway that keeps silent.
#include "../application/connection/ServeurDEssai.h"
#include "Pilote.h"
#include "screens/ApplicationServeurHttpFenetre.h"
#include "transport/connection/I_Publication.h"

namespace {

class TServeurPilote : public TApplicationServeurHttpFenetre {
protected:
    void LancerApplication() override {
        TApplicationServeurHttpFenetre::LancerApplication();
        FPilote.emplace();
        TPilote& p = *FPilote;
        p.Etape(u"publier", PlanningEstPublie, [] {});
        EcrireALAssistance(p);
        p.Choisir(u"&Paramètres d'envoi des e-mails ...");
        p.Cliquer(u"essayer la passerelle", "TFicheParametresInternet", "BtnTesterSMS");
        p.Etape(
            u"attendre la passerelle", [] { return Fenetre("TFicheAttente"); }, [] {});
    }
    void TerminerApplication() override {
        FPilote.reset();
        TApplicationServeurHttpFenetre::TerminerApplication();
    }

private:
    std::optional<TPilote> FPilote;
};

TEST(MessageriePilotee, DISABLED_Tourne) {
    static_cast<TFenetresDEssai&>(*FenetresDEssai).Application.reset();  // the server makes its own
    TAcceptation acceptation;                                            // of the options that the script has written
    ExecuterServeur([] { return CreerUnique<TServeurPilote>(); });
}

}  // namespace
