#include "users/preferences/columns/ParametresUtilisateurAffichageTri.h"

void TParametresUtilisateurAffichageTri::Serialiser(TFluxPreferences& AFlux) {
    AFlux(ChampsListeDemandeReservation);
    if (AFlux.Depuis({8, 0, 5}))
        AFlux(ChampsListeSuiviDeDemandes);
    AFlux(ChampsListeCours1, ChampsListeCours2, ChampsListeMatiere, ChampsListeGroupe, ChampsListeEleve1,
          ChampsListeEleve2);
    if (AFlux.Depuis({8, 0, 0, 2})) {
        AFlux(ChampsListeModule, ChampsListeCursus);
    } else {
        AFlux.Sauter<Cardinal, Cardinal>();
        ChampsListeModule.Champ() = ColModuleLibelle;
        ChampsListeCursus.Champ() = ColCursusLibelle;
    }
    AFlux(ChampsListeSalle, ChampsListeClasse, ChampsListeProf);
    if (AFlux.Depuis({8, 0, 6, 2}))
        AFlux(ChampsListeParents1, ChampsListeParents2);
    AFlux(ChampsListeSallesLibres, ChampsListeAbsenceEleve);
    if (AFlux.Depuis({9, 0, 0}))
        AFlux(ChampsListeCoursNonPlace1, ChampsListeCoursNonPlace2);
    if (AFlux.Depuis({10, 0, 0})) {
        AFlux(ChampsListeEntreprise1, ChampsListeEntreprise2, ChampsListeMaitreDeStage1, ChampsListeMaitreDeStage2,
              ChampsListeStage);
    }
}
