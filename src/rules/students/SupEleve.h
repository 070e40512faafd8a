#pragma once
// Finding a student, and their plain texts, which are empty for one who doesn't exist.
#include "rules/RequetesXi.h"

TableauCardinal TousLesEleves();  // by ident

// Case counts.
Cardinal EleveDIdentifiant(const Chaine& AIdentifiant);
Cardinal EleveDIdentifiantCAS(const Chaine& AIdentifiant);
Cardinal EleveDIdentifiantConnexion(const Chaine& AIdentifiant);

Chaine NomPrenomEleve(Cardinal AEleve);
Chaine NomPrenomEleveCourant();
Chaine IdentifiantEleve(Cardinal AEleve);
Chaine IdentifiantEleveCourant();
Chaine DateNaissanceEleve(Cardinal AEleve, bool AAvecTirets);
Chaine DateNaissanceEleveCourant();
