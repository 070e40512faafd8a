#pragma once
// What the search for a place weighs, and by how much unless a user says otherwise.
#include "foundation/objects/Description.h"

ENUMERATION(TypeGenrePonderationCalculateur, Esthetique, Regroupement, TrouProf, TrouClasse, JourneeLibre,
            DemiHeureStupide, VoeuRessource, VoeuCours, RegroupementMatiere)
using TypePonderationsCalculateur = Tableau<TypeGenrePonderationCalculateur, Integer>;

inline constexpr TypePonderationsCalculateur PonderationsCalculateurParDefaut = {
    {10, 30, -10, -10, 50, 0, 15, 50, -10}};
