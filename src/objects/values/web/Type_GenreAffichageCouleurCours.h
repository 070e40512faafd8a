#pragma once
// What a course takes its colour from.
#include "foundation/objects/Description.h"

ENUMERATION(TypeGenreAffichageCouleurCours, ACP_Matiere, ACP_Typologie, ACP_Classe, ACP_Site)

// In the files of older versions.
ENUMERATION(TypeGenreAffichageCouleurCoursAvant_10_0_0, ACP_Matiere_Avant_10_0_0, ACP_Typologie_Avant_10_0_0,
            ACP_Site_Avant_10_0_0)

constexpr TypeGenreAffichageCouleurCours GenreAffichageCouleurCoursDepuisAvant_10_0_0(
    TypeGenreAffichageCouleurCoursAvant_10_0_0 AGenre) {
    switch (AGenre) {
        case ACP_Typologie_Avant_10_0_0:
            return ACP_Typologie;
        case ACP_Site_Avant_10_0_0:
            return ACP_Site;
        default:
            return ACP_Matiere;
    }
}
