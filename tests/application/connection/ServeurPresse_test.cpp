// Not a test: the whole server, for Publication_test.py to start, with a clock that only jumps. Half an hour passes the first
// time that it waits for its planning, and another once that is published.
#include "ServeurDEssai.h"
#include "netbase/NetBaseDEssai.h"
#include "platform/system/Boucle.h"
#include "platform/time/Horloge.h"
#include "transport/connection/I_FenetresAdministration.h"

namespace {

class TSautsDHorloge : public Implemente<TObjetInterfacable, IFenetresAdministration> {
public:
    void AfficherEtat(TypeEtatClient AEtat) override {
        if (AEtat == EHC_RechercheControleurSuspendue)
            Sauter(1);
        else if (AEtat == EHC_EnEdition || (AEtat == EHC_PretPourChargerProfil && !std::exchange(FAttendu, true)))
            Sauter(30 * 60);
    }

private:
    // Once the state has done its work.
    void Sauter(Integer ASecondes) {
        TBoucle::Principale().PosterHorsAttente([this, ASecondes] {
            FHorloge.Avancer(ASecondes);
            Consigner(Formater(u"%d s ont passé", ASecondes));
        });
    }

    HorlogeArretee FHorloge{Maintenant()};
    bool FAttendu = false;
};

TEST(ServeurPresse, DISABLED_Tourne) {
    Publiee<IFenetresAdministration> sauts(Creer<TSautsDHorloge>());
    ExecuterServeur([] { return CreerUnique<TApplicationServeurHttp>(); });
}

}  // namespace
