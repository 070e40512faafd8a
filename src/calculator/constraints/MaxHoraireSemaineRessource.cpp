// The hours of a resource in a week.
#include "calculator/constraints/ContrainteSeuil.h"

extern const ContrainteSeuil MaxHoraireSemaineRessource;
const ContrainteSeuil MaxHoraireSemaineRessource({
    .Genres = GenresAvecHoraires,
    .Maximum = [](const TContexteEval&, const TypeRessource& A) { return A.MaxHeuresHebdo; },
    .Perimetre = TypeSeuil::LaSemaine,
    .Symptome = DMaxHeureHebdoRessource,
});
