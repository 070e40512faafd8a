// The hours of a resource in a day.
#include "calculator/constraints/ContrainteSeuil.h"

extern const ContrainteSeuil MaxHoraireJourRessource;
const ContrainteSeuil MaxHoraireJourRessource({
    .Genres = GenresAvecHoraires,
    .Maximum = [](const TContexteEval&, const TypeRessource& A) { return A.MaxHeuresJour; },
    .Perimetre = TypeSeuil::LeJour,
    .Symptome = DMaxHeureJourRessource,
});
