#pragma once
// Finding a student, and their plain texts, which are empty for one who doesn't exist.
#include "rules/RequetesXi.h"

// Only other programs of the product need what follows.

Chaine NomPrenomEleve(Cardinal AEleve);
Chaine DateNaissanceEleve(Cardinal AEleve, bool AAvecTirets);

TableauCardinal TousLesEleves();  // by ident
// Case counts.
Cardinal EleveDIdentifiant(const Chaine& AIdentifiant);
Cardinal EleveDIdentifiantCAS(const Chaine& AIdentifiant);
Cardinal EleveDIdentifiantConnexion(const Chaine& AIdentifiant);
Chaine NomPrenomEleveCourant();
Chaine IdentifiantEleve(Cardinal AEleve);
Chaine IdentifiantEleveCourant();
Chaine DateNaissanceEleveCourant();
