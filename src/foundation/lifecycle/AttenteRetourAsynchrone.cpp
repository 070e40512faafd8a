#include "foundation/lifecycle/AttenteRetourAsynchrone.h"

#include "foundation/objects/ObjetInterfacable.h"
#include "platform/system/Boucle.h"
#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(AttenteRetourAsynchrone, Interrompu, u"Le traitement a été interrompu.");
TEXTE_TRADUISIBLE(AttenteRetourAsynchrone, Fermeture, u"Fermeture de l'application en cours");

namespace {

class TAttenteRetourAsynchrone : public Implemente<TObjetInterfacable, IAttenteRetourAsynchrone> {
public:
    void Attendre() override {
        if (FInterrompu)
            throw EAbort(RS_Interrompu);
        if (TBoucle::Principale().EstTerminee())
            throw EAbort(RS_Fermeture);
        // As a wait, so that the loop knows that it is nested: the condition is asked before and after each turn.
        bool premiereFois = true;
        TBoucle::Principale().AttendreQue([&] { return !std::exchange(premiereFois, false); }, 60'000);
    }

    void Reveiller() override {
        TBoucle::Principale().Poster([] {});
    }

    void Interrompre() override {
        FInterrompu = true;
        Reveiller();
    }

private:
    std::atomic<bool> FInterrompu = false;
};

}  // namespace

Ref<IAttenteRetourAsynchrone> CreerAttenteRetourAsynchrone() {
    return Creer<TAttenteRetourAsynchrone>();
}
