#pragma once
// What the network knows of this machine, and which program holds a port.
#include "platform/Types.h"

// Empty when the system can't tell.
Chaine NomMachine();

// IPv4, in dotted form, those of the machine to itself left out.
TableauChaine AdressesIPMachine();

// The port of a service known to the system, as "smtp" for "tcp".
std::optional<Word> ServiceParNom(VueChaine AService, VueChaine AProtocole);

// The executable that holds a local port; empty when none does or when the system hides it from this user.
Chaine ModuleProprietairePortTcp(Word APort);
Chaine ModuleProprietairePortUdp(Word APort);
