#pragma once
// What occupies each place of the weekly grid for the current resource: courses, unavailabilities and wishes.
#include "objects/values/resources/Type_GenreDisponibilite.h"
#include "rules/walkers/Parcours.h"

struct TypeCelluleOccupation {
    static constexpr Cardinal PlusieursCours = 0x03FF'FFFF;

    // The number of the course there; for a room group, how many of its rooms are taken.
    Cardinal Valeur : 26 = 0;
    bool VoeuToutDomaine : 1 = false;
    bool Voeu : 1 = false;
    bool IndisponibleToutDomaine : 1 = false;
    bool Indisponible : 1 = false;
};
using TypeCellulesOccupation = std::vector<TypeCelluleOccupation>;

struct TypeGrilleOccupation {
    TypeDomaine Domaine;
    // By week, where a wish too reads as an unavailability. For a room group, 0 holds the fullest week of each place.
    std::array<TypeCellulesOccupation, TypeDomaine::DerniereSemaineAnnee + 1> Grilles;
};

// Parent and local courses don't count. The caller may fill in the courses by a walk of their own.
TypeGrilleOccupation CalculerOccupationRessourceCourante(
    bool AAvecDisponibilites, TypeDomaine ADomaine,
    const std::function<void(TypeGrilleOccupation&)>& AParcoursDesCours = {});
// All the weeks in one grid.
TypeCellulesOccupation CalculerDisponibiliteRessource(TypeDomaine ADomaine);

// No domain takes them all.
bool ParcourirDisponibilitesRessourceCourante(TypeGenreDisponibilite AGenre, std::optional<TypeDomaine> ADomaine,
                                              const TypeRappel& ARappel);

// Only other programs of the product need what follows.

// With all that shares students with it.
TypeCellulesOccupation CalculerDisponibiliteRessourceEtCousines(TypeDomaine ADomaine);
// A bit for each place (TMethodesBitSet), whatever the weeks.
using TypeOccupation = TableauCardinal;
TypeOccupation PlacesDisponibilitesCours(Cardinal ACours, TypeGenreDisponibilite AGenre);
// In place of those that the course has in these weeks, by the program's course service. Raises, and then changes nothing.
// While a base is read into another time grid, the places are those of the old one.
void RemplacerDisponibilitesCours(Cardinal ACours, const TypeOccupation& APlaces, TypeGenreDisponibilite AGenre,
                                  TypeDomaine ADomaine);
