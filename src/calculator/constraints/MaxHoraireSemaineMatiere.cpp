// The hours of a subject that a class has in a week.
#include "calculator/constraints/ContrainteSeuil.h"
#include "calculator/constraints/Matieres.h"

extern const ContrainteSeuil MaxHoraireSemaineMatiere;
const ContrainteSeuil MaxHoraireSemaineMatiere({
    .Genres = GenresClassesEtParties,
    .Maximum = [](const TContexteEval& A, const TypeRessource&) { return MatiereEvaluee(A).MaxHeuresHebdo; },
    .Perimetre = TypeSeuil::LaSemaine,
    .Symptome = DMaxHeureHebdoMatiere,
    .Matieres = LaMatiere,
});
