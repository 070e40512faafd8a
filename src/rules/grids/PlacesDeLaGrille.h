#pragma once
// Stored places aren't to be trusted: loops over them keep to the grid.
#include "platform/Types.h"

#include <ranges>

// Those from the first to the last, both included, that a grid of so many places has.
inline auto PlacesEntre(Int64 APremiere, Int64 ADerniere, std::size_t ANbPlaces) {
    Int64 debut = std::clamp<Int64>(APremiere, 0, Int64(ANbPlaces));
    Int64 fin = std::clamp<Int64>(ADerniere + 1, debut, Int64(ANbPlaces));
    return std::views::iota(std::size_t(debut), std::size_t(fin));
}

inline auto PlacesDuCours(const auto& ACours, std::size_t ANbPlaces) {
    return PlacesEntre(ACours.Place, Int64(ACours.Place) + ACours.Duree - 1, ANbPlaces);
}
