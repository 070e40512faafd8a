#include "interfaces/establishment/ServiceSy_DemiPension.h"
#include "objects/parameters/ParametresSy_DemiPension.h"
#include "services/engine/ServiceSy.h"

struct TServiceDemiPension : ServiceSansTable<IServiceDemiPension> {
    using ServiceSansTable::ServiceSansTable;

    void ModifierActivation(Boolean AActivation) override { Bloc().Activation = AActivation; }
    void ModifierDebut(Cardinal ADebut) override { Bloc().Debut = Integer(ADebut); }
    void ModifierFin(Cardinal AFin) override { Bloc().Fin = Integer(AFin); }
    void ModifierDureeService(Cardinal ADuree) override { Bloc().Duree = Integer(ADuree); }
    void ModifierRegroupementAutourDP(Boolean ARegroupement) override { Bloc().RegroupementAutourDP = ARegroupement; }
    void ModifierEspacementMinimumClasse(Cardinal AEspacement) override {
        Bloc().EspacementMinimumClasse = Integer(AEspacement);
    }
    void ModifierEspacementMinimumProfesseur(Cardinal AEspacement) override {
        Bloc().EspacementMinimumProfesseur = Integer(AEspacement);
    }
    void ModifierPlaceDemiJournee(Integer APlace) override { Bloc().PlaceDemiJournee = APlace; }

    // Without anybody whom it concerns, there is no midday meal.
    void ModifierGenresRessources(TypeGenresRessourcesEx AGenres) override {
        Bloc().GenresRessources = AGenres;
        Bloc().Activation = !AGenres.EstVide();
    }

    void ModifierPauseActive(Byte APause, Boolean AActive) override { Pause(APause).Active = AActive; }
    void ModifierPausePlace(Byte APause, Integer APlace) override {
        if (APlace < 0 || APlace > 255)
            Refuser<TResultatBaseContexteIncorrect>();
        Pause(APause).Place = Byte(APlace);
    }

    TParametresDemiPension& Bloc() const { return Base().Parametres<TParametresDemiPension>(); }
    TParametresDemiPension::TypePause& Pause(Byte APause) const {
        if (APause < 1 || APause > Bloc().Pauses.size())
            Refuser<TResultatBaseContexteIncorrect>();
        return Bloc().Pauses[APause - 1];
    }
};
CLASSE_SERVICE(TServiceDemiPension)
