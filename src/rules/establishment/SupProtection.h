#pragma once
// Who may change a protected course or room: an administrator of the server profile, its owner, and the users and groups
// that its protections name. A child course has the protections of its parent. Users are given by their copies in the
// planning, groups by their numbers in the user base; without one, the connected user is meant.
#include "objects/values/bookings/Type_Administre.h"
#include "rules/RequetesXi.h"

bool EstProprietaireCoursCourant(TypeAdministre AAdministre);  // a protection names them
bool EstCoursProtegePour(Cardinal ACours, Cardinal ACopie);
bool EstCoursProtege(Cardinal ACours);

TypeEnsembleCardinal ListeAdministresRessource(Cardinal ARessource, TypeGenreAdministre AGenre);
Cardinal NumeroProtectionRessource(Cardinal ARessource, TypeAdministre AAdministre);
bool EstProprietaireRessourceCourante(TypeAdministre AAdministre);
// About a protected room, these raise for a user who has no copy.
bool EstRessourceProtegeePour(Cardinal ARessource, Cardinal ACopie);
bool EstRessourceCouranteProtegeePour(Cardinal ACopie);
bool EstRessourceProtegee(Cardinal ARessource);  // never in a simulation

// Only other programs of the product need what follows.
bool EstGroupeProprietaireCoursCourant(Cardinal AGroupe);
bool AccesAutoriseCoursCourant(TypeAdministre AAdministre);
bool EstCoursCourantProtegePour(Cardinal ACopie);
bool EstCoursCourantProtege();
bool EstGroupeProprietaireRessourceCourante(Cardinal AGroupe);
bool AccesAutoriseRessourceCourante(TypeAdministre AAdministre);  // raises as the others do
bool EstRessourceCouranteProtegee();
