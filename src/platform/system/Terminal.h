#pragma once
// What the program's verbs ask of whoever runs them.
#include "platform/Types.h"

// One line of the standard input, without its end; empty when there is none. On a terminal the prompt comes first, and
// a secret isn't shown while it is typed.
Chaine DemanderLigne(VueChaine AInvite, bool ASecrete);

// On the standard output, with the terminal's line ends.
void AfficherTexte(VueChaine ATexte);
