#pragma once
// Who may change a protected course or room: an administrator of the server profile, its owner, and the users and groups
// that its protections name. A child course has the protections of its parent. Users are given by their copies in the
// planning, groups by their numbers in the user base; without one, the connected user is meant.
#include "objects/values/bookings/Type_Administre.h"
#include "rules/RequetesXi.h"

bool EstCoursProtegePour(Cardinal ACours, Cardinal ACopie);
bool EstCoursProtege(Cardinal ACours);

TypeEnsembleCardinal ListeAdministresRessource(Cardinal ARessource, TypeGenreAdministre AGenre);
Cardinal NumeroProtectionRessource(Cardinal ARessource, TypeAdministre AAdministre);
// About a protected room, these raise for a user who has no copy.
bool EstRessourceProtegeePour(Cardinal ARessource, Cardinal ACopie);
bool EstRessourceProtegee(Cardinal ARessource);  // never in a simulation

// Only other programs of the product need what follows.
bool EstProprietaireCoursCourant(TypeAdministre AAdministre);  // a protection names them
bool EstGroupeProprietaireCoursCourant(Cardinal AGroupe);
bool AccesAutoriseCoursCourant(TypeAdministre AAdministre);
bool EstCoursCourantProtegePour(Cardinal ACopie);
bool EstCoursCourantProtege();
bool EstProprietaireRessourceCourante(TypeAdministre AAdministre);
bool EstGroupeProprietaireRessourceCourante(Cardinal AGroupe);
// These raise as the others do.
bool AccesAutoriseRessourceCourante(TypeAdministre AAdministre);
bool EstRessourceCouranteProtegeePour(Cardinal ACopie);
bool EstRessourceCouranteProtegee();
