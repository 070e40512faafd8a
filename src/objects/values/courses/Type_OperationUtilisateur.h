#pragma once
// What a user may be doing to courses. The course table knows the operation in progress and its author.
#include "foundation/objects/Description.h"

ENUMERATION(TypeOperationUtilisateur, TO_OperationNulle, TO_OperationInconnu, TO_ChangementVersionBase,
            TO_CoursCreation, TO_CoursDuplication, TO_CoursModification, TO_CoursPonderation, TO_CoursPonderationT2,
            TO_CoursTypologie, TO_CoursFractionnement, TO_CoursDroitsAcces, TO_CoursMemo, TO_CoursMatiere,
            TO_CoursDuree, TO_CoursPlacement, TO_CoursMobilite, TO_CoursEffectif, TO_CoursNoGroupe,
            TO_CoursGenerationNoGroupe, TO_CoursStatutPlace, TO_CoursSite, TO_CoursDepositionnement,
            TO_CoursVerrouillage, TO_CoursDeverrouillage, TO_CoursRenduPlacable, TO_CoursRenduNonPlacable,
            TO_CoursVerrouillageSouple, TO_CoursSuppression, TO_CoursCompactage, To_CoursAjoutRessource,
            TO_CoursRemplacementRessources, TO_CoursRetraitRessources, TO_CoursPresenceRessource,
            TO_CoursPlacementAutomatique, TO_CoursResolutionEchecs, TO_CoursPeriode, TO_VerificationBase,
            TO_CoursIndispoSaisie, TO_CoursPeriodeRessource, TO_CoursPermutationsPossibles,
            TO_CoursStatusExportVindalor, TO_CoursPlacerAmenager, TO_CoursRespecterPauses, TO_CoursAppelOblig,
            TO_CoursCursusAssocies, TO_CoursGenererSalles, TO_CoursPermutation, TO_CoursFusion, TO_CoursFamille,
            TO_CoursDecalageSemaine, TO_CoursRemplRessourcesPlacement)
