// Subjects that a class doesn't have on the same day.
#include "calculator/constraints/ContrainteSeuil.h"
#include "objects/tables/curricula/TableSy_RelationMatieres.h"

extern const ContrainteSeuil IncompatibiliteMatiere;
const ContrainteSeuil IncompatibiliteMatiere({
    .Genres = GenresClassesEtParties,
    .Maximum = [](const TContexteEval& A, const TypeRessource&) { return A.Duree; },
    .Perimetre = TypeSeuil::LeJour,
    .Symptome = DMatieresIncompatibles,
    .Matieres = [](const TContexteEval& A) -> TypeEnsembleCardinal {
        return XiSy<TXiRelationMatieres>().MatieresIncompatibles(A.Cours.Contenu.NumeroMatiere);
    },
    .SansAutreCours = true,
});
