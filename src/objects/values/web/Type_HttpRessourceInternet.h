#pragma once
// The kinds of people and things whose timetables the web site shows.
#include "objects/values/Type_GenreRessource.h"
#include "objects/values/Type_RessourceEx.h"
#include "objects/values/web/Type_HttpEspace.h"

ENUMERATION(TypeHttpRessourceInternet, RessourceInternetEnseignants, RessourceInternetDiplomes,
            RessourceInternetEtudiants, RessourceInternetSalles, RessourceInternetTD, RessourceInternetOption,
            RessourceInternetAdministratifs, RessourceInternetMatiere, RessourceInternetPersonnel,
            RessourceInternetAucune)
using TypeHttpRessourcesInternet = Ensemble<TypeHttpRessourceInternet>;

struct THttpRessourceInternet {
    // The kind under whose tab one stands: that of the teachers for one that has none.
    static TypeHttpRessourceInternet GenreRessourceInternetToGenreRessourceOnglet(
        TypeHttpRessourceInternet AGenreRessource);
    // What the user of a space is.
    static TypeHttpRessourceInternet GenreRessourceInternetDEspace(TypeHttpEspace AEspace);

    // Not each other's reverse: the first knows teachers, classes, students and rooms only.
    static TypeGenreRessourceEx GetGenreRessourceEx(TypeHttpRessourceInternet AGenreRessource);
    static TypeHttpRessourceInternet GetGenreRessourceExToHttp(TypeGenreRessourceEx AGenreRessourceEx);
};

TypeHttpRessourceInternet GenreRessourceInternetDeGenreRessource(TypeGenreRessource AGenreRessource);
