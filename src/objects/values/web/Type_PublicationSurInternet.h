#pragma once
// How the web site looks for a resource, shows its timetable and numbers its sessions.
#include "foundation/objects/Description.h"

ENUMERATION(GenreTypeRechercheInternet, RechercheInternetParCode, RechercheInternetParNom,
            RechercheInternetParLibelleLong, RechercheInternetParIdentifiant)
ENUMERATION(GenreTypeAffichageInternet, AffichageInternetGrille, AffichageInternetFiche, AffichageInternetListe,
            AffichageInternetDetailSeances)
ENUMERATION(TypeNumeroOrdreSeance, TNOS_Sans, TNOS_FonctionDuService, TNOS_FonctionDePublicMatiere,
            TNOS_FonctionDePublicEnseignant)

// The number by which what lays out timetables knows that display.
constexpr Cardinal GenreAffichageTableauDeGenreAffichageInternet(GenreTypeAffichageInternet AGenre) {
    return AGenre == AffichageInternetFiche || AGenre == AffichageInternetDetailSeances ? 2 : 0;
}
