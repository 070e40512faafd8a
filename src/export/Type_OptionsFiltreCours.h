#pragma once
// Whose courses a printed or exported timetable shows beside its owner's: "AvecXPourY" brings X into the timetable of Y.
#include "foundation/objects/Description.h"

ENUMERATION(TypeOptionFiltreCours, impQueCoursDuDomaine, impAvecClassePourClasse, impAvecPartiePourClasse,
            impAvecOptionPourClasse, impAvecClassePourPartie, impAvecPartiePourPartie, impAvecClassePourOption,
            impAvecPartiePourOption, impAvecComposantePourGroupe, impAvecGroupePourClasse,
            impRegrouperRessourcesMemeClasse, impFusionCoursPartie, impAvecCoursAnnules)
using TypeOptionsFiltreCours = Ensemble<TypeOptionFiltreCours>;
