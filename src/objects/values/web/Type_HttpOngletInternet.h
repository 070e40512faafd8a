#pragma once
// The tabs of the web pages.
#include "objects/values/web/Type_HttpRessourceInternet.h"

ENUMERATION(TypeHttpOngletInternet, OngletInternetMesDonnees, OngletInternetCompte, OngletInternetEnseignants,
            OngletInternetDiplomes, OngletInternetEtudiants, OngletInternetSalles, OngletInternetSaisieIndisponibilites,
            _OngletInternetMesDemandes, _OngletInternetSaisieReserverSalle, OngletInternetDemandesEnCours,
            OngletInternetSaisieProgramme, OngletInternetDebutDesCours, OngletInternetSallesLibres,
            OngletInternetSaisieAbsence, OngletInternetReleveAbsence, OngletInternetAucun, OngletInternetListeEtudiants,
            OngletInternetListeIntervenants, OngletAccueil, OngletInternetInformationsPersonnelles, OngletScolarite,
            OngletInternetMatiere, OngletSallesAOuvrir, OngletIndisponibilitesEnGrille, OngletInternetCoursAnnules,
            OngletInternetAbsences, OngletInternetSallesAttitrees, OngletInternetSallesLibresMaintenant)
using TypeHttpOngletsInternet = Ensemble<TypeHttpOngletInternet>;

// The tab that lists a kind: that of the teachers for one that has none.
constexpr TypeHttpOngletInternet GenreRessourceInternetEnOngletInternet(TypeHttpRessourceInternet AGenreRessource) {
    switch (AGenreRessource) {
        case RessourceInternetDiplomes:
            return OngletInternetDiplomes;
        case RessourceInternetEtudiants:
            return OngletInternetEtudiants;
        case RessourceInternetSalles:
            return OngletInternetSalles;
        case RessourceInternetMatiere:
            return OngletInternetMatiere;
        default:
            return OngletInternetEnseignants;
    }
}
