#pragma once
// The places of the day whose hour is shown beside a grid.
#include "foundation/containers/EnsembleTrie.h"
#include "users/preferences/FluxPreferences.h"

class TParametresUtilisateurHoraire : public TPreferences {
public:
    using TPreferences::TPreferences;

    void Assign(std::vector<Integer> APlaces) { FHoraires = TypeEnsembleInteger(std::move(APlaces)); }
    std::vector<Integer> Items() const { return FHoraires.Get().Items(); }
    bool Contains(Integer APlace) const { return FHoraires.Get().Contains(APlace); }

    // Stored places are those of the writer's grid, whose hours may have had another number of them. Raises EZeroDivide
    // when they had none and there is a place to convert.
    void Serialiser(TFluxPreferences& AFlux, Integer APlacesParHeureDuFlux, Integer APlacesParHeure);

private:
    Preference<TypeEnsembleInteger> FHoraires{*this};
};
