/*
 * Gives user operations on courses their translatable titles, and finds which operation a numeric
 * order code stands for. Both lookups read one constant table, whose rows tie an operation to its
 * title and to at most four ranges of codes. IntituleOperation searches it by operation and
 * Convertir by code, so a caller that has only a code converts it first and then asks for the
 * title. Neither changes any state, and what isn't in the table gets an explicit unknown result.
 */
#include "rules/courses/SupOperationUtilisateur.h"

#include "platform/text/Format.h"

// Returned for an operation that has no row in the table, which includes TO_OperationInconnu.
TEXTE_TRADUISIBLE(SupOperationUtilisateur, TraitementInconnu, u"Traitement inconnu (%x)");
// Each text from here on is used by one row of Operations, under its name with the prefix RS_. A
// new operation needs both the text and the row, or its title falls back to the unknown one.
TEXTE_TRADUISIBLE(SupOperationUtilisateur, ChangementVersionBase, u"Changement de version");
// Its two codes, 0x80190000 and 0x80190100, stay separate ranges: joined into one, they would also
// claim every number between them.
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursCreation, u"Création");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursDuplication, u"Duplication");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursModification, u"Modification");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursPonderation, u"Modification de la pondération");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursPonderationT2, u"Modification de la pondération T2");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursTypologie, u"Modification du type");
// Its row fills all four ranges, as do those of CoursAjoutRessource and CoursIndispoSaisie. A
// fifth would not compile until the array in Operations is enlarged.
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursFractionnement, u"Fractionnement");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursDroitsAcces, u"Modification des droits d'accès");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursMemo, u"Modification du mémo");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursMatiere, u"Modification de la matière");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursDuree, u"Modification de la durée");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursPlacement, u"Placement / Déplacement");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursMobilite, u"Modification de la mobilité");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursEffectif, u"Modification de l'effectif");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursNoGroupe, u"Modification du n° de groupe");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursGenerationNoGroupe, u"Génération du n° de groupe");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursStatutPlace, u"Modification du statut de la place");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursSite, u"Modification du site");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursDepositionnement, u"Dépositionnement");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursVerrouillage, u"Verrouillage même place");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursDeverrouillage, u"Déverrouillage");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursRenduPlacable, u"Rendu plaçable");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursRenduNonPlacable, u"Rendu non plaçable");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursVerrouillageSouple, u"Verrouillage placé");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursSuppression, u"Suppression");
// The ranges of its row leave a gap: 0x801B0301 and 0x801B0303 convert to this operation, but
// 0x801B0302 is in no row and gives TO_OperationInconnu.
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursCompactage, u"Compactage");
// Its enumerator is written To_CoursAjoutRessource, unlike the others, which start with TO_. The
// case matters to the compiler and to a search by prefix.
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursAjoutRessource, u"Ajout de ressources");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursRemplacementRessources, u"Remplacement de ressources");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursRetraitRessources, u"Retrait de ressources");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursPresenceRessource, u"Modification de la présence des ressources");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursPlacementAutomatique, u"Placement automatique");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursResolutionEchecs, u"Résolution d'échecs");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursPeriode, u"Modification de la période");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, VerificationBase, u"Modification liées à la vérification de la base");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursIndispoSaisie, u"Modification des indisponibilités et voeux");
// This text and those after it belong to rows without codes. Convertir never returns their
// operations, so these titles are reached only by a caller that already holds the operation.
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursPeriodeRessource, u"Modification de la période des ressources");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursPermutationsPossibles, u"Recherche de cours permutables");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursStatusExportVindalor, u"Modification de l'export vers VINDALOR");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursPlacerAmenager, u"Placer et aménager");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursRespecterPauses, u"Modification du respect des pauses");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursAppelOblig, u"Modification Prés. Oblig.");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursCursusAssocies, u"Modification des cursus associés");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursGenererSalles, u"Affectation automatique des salles");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursFusion, u"Fusion du cours sous un cours père");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursFamille, u"Modification de la famille");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursDecalageSemaine, u"Modification du premier jour de la base");
TEXTE_TRADUISIBLE(SupOperationUtilisateur, CoursRemplRessourcesPlacement, u"Remplacement de ressources et Placement");

namespace {

// Both ends are included, and a single code is written with the same number twice. The default
// runs from 1 down to 0 and so contains nothing: 0 fails the first bound, and 1 or more fails the
// second. With 0 for both, the unused places of a row would match the code 0.
struct TypePlageDeCodes {
    Cardinal Premier = 1;
    Cardinal Dernier = 0;
};

// The ranges of different rows don't overlap, so the order of the rows doesn't affect the result.
// Keep it so when adding codes: Convertir stops at the first match, and a later row would silently
// lose the shared ones.
constexpr struct {
    TypeOperationUtilisateur Operation;
    // A reference, so the table holds no copy of the text, and the Chaine is made at each call of
    // IntituleOperation. As the table is constexpr, the texts must have static storage, as objects
    // at file level do.
    const TexteTraduisible& Intitule;
    // Places that a row doesn't fill keep the empty default range, so no count of the used ones is
    // needed. The codes are above 0x7FFFFFFF and need an unsigned type: a signed one of 32 bits
    // would be refused here as a narrowing conversion.
    TypePlageDeCodes Codes[4] = {};
} Operations[] = {
    {TO_ChangementVersionBase, RS_ChangementVersionBase, {{0x800100FF, 0x800100FF}}},
    {TO_CoursCreation, RS_CoursCreation, {{0x80190000, 0x80190000}, {0x80190100, 0x80190100}}},
    {TO_CoursDuplication, RS_CoursDuplication, {{0x80190101, 0x80190102}, {0x801A0102, 0x801A0102}}},
    {TO_CoursModification, RS_CoursModification, {{0x80190200, 0x80190200}}},
    {TO_CoursPonderation, RS_CoursPonderation, {{0x80190201, 0x80190202}}},
    {TO_CoursPonderationT2, RS_CoursPonderationT2, {{0x80190203, 0x80190204}}},
    {TO_CoursTypologie, RS_CoursTypologie, {{0x80190205, 0x80190206}}},
    {TO_CoursFractionnement,
     RS_CoursFractionnement,
     {{0x80190207, 0x80190208}, {0x80190402, 0x80190402}, {0x801B0000, 0x801B0000}, {0x801B0100, 0x801B0100}}},
    {TO_CoursDroitsAcces, RS_CoursDroitsAcces, {{0x80190209, 0x8019020A}}},
    {TO_CoursMemo, RS_CoursMemo, {{0x8019020B, 0x8019020C}, {0x80270000, 0x80270003}}},
    {TO_CoursMatiere, RS_CoursMatiere, {{0x8019020D, 0x80190210}}},
    {TO_CoursDuree, RS_CoursDuree, {{0x80190211, 0x80190212}}},
    {TO_CoursPlacement, RS_CoursPlacement, {{0x80190213, 0x80190213}}},
    {TO_CoursMobilite, RS_CoursMobilite, {{0x80190214, 0x80190215}}},
    {TO_CoursEffectif, RS_CoursEffectif, {{0x80190216, 0x80190217}}},
    {TO_CoursNoGroupe, RS_CoursNoGroupe, {{0x80190218, 0x80190219}}},
    {TO_CoursGenerationNoGroupe, RS_CoursGenerationNoGroupe, {{0x8019021A, 0x8019021A}}},
    {TO_CoursStatutPlace, RS_CoursStatutPlace, {{0x8019021B, 0x8019021C}}},
    {TO_CoursSite, RS_CoursSite, {{0x8019021D, 0x8019021E}}},
    {TO_CoursDepositionnement, RS_CoursDepositionnement, {{0x80190280, 0x80190281}}},
    {TO_CoursVerrouillage, RS_CoursVerrouillage, {{0x80190282, 0x80190283}}},
    {TO_CoursDeverrouillage, RS_CoursDeverrouillage, {{0x80190284, 0x80190285}}},
    {TO_CoursRenduPlacable, RS_CoursRenduPlacable, {{0x80190286, 0x80190287}}},
    {TO_CoursRenduNonPlacable, RS_CoursRenduNonPlacable, {{0x80190288, 0x80190289}}},
    {TO_CoursVerrouillageSouple, RS_CoursVerrouillageSouple, {{0x8019028A, 0x8019028B}}},
    {TO_CoursSuppression, RS_CoursSuppression, {{0x80190300, 0x80190302}}},
    {TO_CoursCompactage,
     RS_CoursCompactage,
     {{0x80190400, 0x80190401}, {0x801B0300, 0x801B0301}, {0x801B0303, 0x801B0303}}},
    {To_CoursAjoutRessource,
     RS_CoursAjoutRessource,
     {{0x80190501, 0x80190501}, {0x801A0000, 0x801A0000}, {0x801A0100, 0x801A0100}, {0x801A0400, 0x801A0400}}},
    {TO_CoursRemplacementRessources, RS_CoursRemplacementRessources, {{0x80190502, 0x80190502}}},
    {TO_CoursRetraitRessources,
     RS_CoursRetraitRessources,
     {{0x80190503, 0x80190503}, {0x801A0300, 0x801A0302}, {0x801A0500, 0x801A0500}}},
    {TO_CoursPresenceRessource, RS_CoursPresenceRessource, {{0x801A0200, 0x801A0200}}},
    {TO_CoursPlacementAutomatique, RS_CoursPlacementAutomatique, {{0x80191000, 0x80191000}}},
    {TO_CoursResolutionEchecs, RS_CoursResolutionEchecs, {{0x80191001, 0x80191001}}},
    {TO_CoursPeriode, RS_CoursPeriode, {{0x801C0200, 0x801C0202}}},
    {TO_VerificationBase, RS_VerificationBase, {{0x80260000, 0x80260000}, {0x80260400, 0x80260400}}},
    {TO_CoursIndispoSaisie,
     RS_CoursIndispoSaisie,
     {{0x801D0000, 0x801D0004}, {0x801E0000, 0x801E0004}, {0x801F0100, 0x801F0101}, {0x801F0300, 0x801F0303}}},
    {TO_CoursPeriodeRessource, RS_CoursPeriodeRessource},
    {TO_CoursPermutationsPossibles, RS_CoursPermutationsPossibles},
    {TO_CoursStatusExportVindalor, RS_CoursStatusExportVindalor},
    {TO_CoursPlacerAmenager, RS_CoursPlacerAmenager},
    {TO_CoursRespecterPauses, RS_CoursRespecterPauses},
    {TO_CoursAppelOblig, RS_CoursAppelOblig},
    {TO_CoursCursusAssocies, RS_CoursCursusAssocies},
    {TO_CoursGenererSalles, RS_CoursGenererSalles},
    {TO_CoursFusion, RS_CoursFusion},
    {TO_CoursFamille, RS_CoursFamille},
    {TO_CoursDecalageSemaine, RS_CoursDecalageSemaine},
    {TO_CoursRemplRessourcesPlacement, RS_CoursRemplRessourcesPlacement},
};

}  // namespace

Chaine TOperationUtilisateur::IntituleOperation(TypeOperationUtilisateur ATypeOperation) {
    for (const auto& ligne : Operations) {
        // The first row of an operation gives its title. A second row for the same operation would
        // still convert its codes, but its own title would never be shown.
        if (ligne.Operation == ATypeOperation)
            return ligne.Intitule;
    }
    return RS_TraitementInconnu;
}

TypeOperationUtilisateur TOperationUtilisateur::Convertir(Cardinal AOrdreCM_) {
    for (const auto& ligne : Operations) {
        // Goes through all four places, the unfilled ones too, which can't match.
        for (auto [premier, dernier] : ligne.Codes) {
            // Example: 0x8019020F is in no earlier row and lies between 0x8019020D and 0x80190210,
            // so it gives TO_CoursMatiere.
            if (premier <= AOrdreCM_ && AOrdreCM_ <= dernier)
                return ligne.Operation;
        }
    }
    // Reached by codes outside every range, such as 0 or 0x8019021F, which comes just after the
    // last code of TO_CoursSite.
    return TO_OperationInconnu;
}
