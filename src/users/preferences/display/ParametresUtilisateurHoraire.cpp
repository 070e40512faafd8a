/*
 * Writes the places as they are, and on reading rescales them from the writer's number of places
 * per hour to the current one.
 */
#include "users/preferences/display/ParametresUtilisateurHoraire.h"

namespace {

TEXTE_TRADUISIBLE(ParametresUtilisateurHoraire, SansPlaces, u"Division par zéro");

}  // namespace

void TParametresUtilisateurHoraire::Serialiser(TFluxPreferences& AFlux, Integer APlacesParHeureDuFlux,
                                               Integer APlacesParHeure) {
    std::vector<Integer> places = AFlux.Valeur(Items());
    if (!AFlux.EnLecture())
        return;
    if (!places.empty() && !APlacesParHeureDuFlux)
        throw EZeroDivide(RS_SansPlaces);
    // Multiplies first, in 64 bits, then truncates: place 5 at 4 per hour becomes 5 * 2 / 4 = 2 at
    // 2 per hour.
    for (Integer& place : places)
        place = Integer(Int64(place) * APlacesParHeure / APlacesParHeureDuFlux);
    FHoraires.Champ() = std::move(places);
}
