// The hours of a subject that a class has in a day. Courses in one subject also keep away from each other, or come together.
#include "calculator/constraints/ContrainteSeuil.h"
#include "calculator/constraints/Matieres.h"

extern const ContrainteSeuil MaxHoraireJourMatiere;
const ContrainteSeuil MaxHoraireJourMatiere({
    .Genres = GenresClassesEtParties,
    .Maximum = [](const TContexteEval& A, const TypeRessource&) { return MatiereEvaluee(A).MaxHeuresJour; },
    .Perimetre = TypeSeuil::LeJour,
    .Symptome = DMaxHeureJourMatiere,
    .Matieres = LaMatiere,
    .AvecRepulsion = true,
});
