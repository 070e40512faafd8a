#pragma once
// Who may give a password behind a digital workspace. The settings leave some spaces open to everybody; the others are for
// those alone whom the workspace has named in the last half hour, by a token that doesn't log in by itself.
#include "objects/values/web/Type_HttpRessourceInternet.h"

bool EstOuvertSansENT(TypeHttpEspace AEspace);

// People are given by their idents.
void NommerParENT(TypeHttpRessourceInternet AGenre, Cardinal APersonne);
bool PeutDonnerSonMotDePasse(TypeHttpEspace AEspace, Cardinal APersonne);
