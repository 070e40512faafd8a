/*
 * Keeps, for each course, its temporary places and the weeks withdrawn from its recorded one, and
 * merges both on request.
 */
#include "calculator/engine/PlacementsTemporaires.h"

#include "objects/tables/courses/TableSy_Cours.h"

void TPlacementsTemporaires::Placer(Cardinal ACours, Integer APlace, TypeDomaine ADomaine) {
    // Taken off first, so that these weeks leave any earlier temporary place as well as the
    // recorded one.
    Deposer(ACours, ADomaine);
    FCours[ACours].Places.AjouterDomaine(Cardinal(APlace), ADomaine);
}

void TPlacementsTemporaires::Deposer(Cardinal ACours, TypeDomaine ADomaine) {
    TypePlacements& placements = FCours[ACours];
    placements.Places.RetirerDomaineDeTous(ADomaine);
    placements.Deposees.AjouterDomaine(ADomaine);
}

TAssociationCardinalDomaine TPlacementsTemporaires::GetPlacements(Cardinal ANumero, const TypeCours& ACours) const {
    TAssociationCardinalDomaine places;
    auto temporaires = FCours.find(ANumero);
    if (temporaires != FCours.end())
        places = temporaires->second.Places;
    if (EstEtatPlace(ACours.Etat)) {
        // Recorded at 12 for weeks 1 to 4 and put at 30 in week 2, a course gives 30 for week 2
        // and 12 for the others.
        TypeDomaine changees = temporaires == FCours.end() ? TypeDomaine() : temporaires->second.Deposees;
        places.AjouterDomaine(Cardinal(ACours.Place), ACours.DomaineCours - changees);
    }
    return places;
}
