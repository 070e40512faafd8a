#include "calculator/constraints/Contraintes.h"

#include "calculator/constraints/ContrainteSeuil.h"

extern const TMetaContrainte SuperpositionDeCours;
extern const TMetaContrainte PicOccupation;
extern const TMetaContrainte Indispo;
extern const TMetaContrainte JourFerie;
extern const TMetaContrainte DemiPension;
extern const ContrainteSeuil MaxHoraireSemaineMatiere;
extern const ContrainteSeuil MaxHoraireJourMatiere;
extern const ContrainteSeuil IncompatibiliteMatiere;
extern const ContrainteSeuil MaxHoraireSemaineRessource;
extern const ContrainteSeuil MaxHoraireJourRessource;
extern const TMetaContrainte SiteTrajet;
extern const TMetaContrainte SiteTrajetLong;
extern const TMetaContrainte SitePauses;
extern const TMetaContrainte SiteNbChangements;
extern const TMetaContrainte ValeurPlace;
extern const TMetaContrainte SuperposerTD;
extern const TMetaContrainte MaxPresenceAnnuelle;
extern const TMetaContrainte DJT;
extern const TMetaContrainte EspacementCours;
extern const TMetaContrainte Recreation;

const TMetaContrainte& MetaContrainte(TypeContrainte AContrainte) {
    static const Tableau<TypeContrainte, const TMetaContrainte*> regles = {{&SuperpositionDeCours,
                                                                            &PicOccupation,
                                                                            &Indispo,
                                                                            &JourFerie,
                                                                            &DemiPension,
                                                                            &MaxHoraireSemaineMatiere,
                                                                            &MaxHoraireJourMatiere,
                                                                            &IncompatibiliteMatiere,
                                                                            &MaxHoraireSemaineRessource,
                                                                            &MaxHoraireJourRessource,
                                                                            &SiteTrajet,
                                                                            &SiteTrajetLong,
                                                                            &SitePauses,
                                                                            &SiteNbChangements,
                                                                            &ValeurPlace,
                                                                            &SuperposerTD,
                                                                            &MaxPresenceAnnuelle,
                                                                            &DJT,
                                                                            &EspacementCours,
                                                                            &Recreation}};
    return *regles[AContrainte];
}
