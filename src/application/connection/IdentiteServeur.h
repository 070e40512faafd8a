#pragma once
// The account under which the server logs in at the data server. It is given once, by the verb "EnregistrerIdentite", and kept
// scrambled in a file of its own, under a key that is drawn for this installation and lies in the registry.
#include "transport/links/ChiffrementClientServeur.h"

// False when the command line has no such verb. Raises when it fails.
bool TraiterVerbeIdentite();

// Nothing when none was given; raises for one that doesn't decrypt.
std::optional<TypeIdentiteConnexion> LireIdentiteServeur();

// The guest comes first, then the account.
TypeIdentiteConnexion IdentiteDuCompte(VueChaine ALogin, VueChaine AMotDePasse);

// What a file, or the switch "L", holds for it.
Chaine TexteIdentite(const TypeIdentiteConnexion& AIdentite);
