#pragma once
// This program again, with an administrator's rights, for what its user may not do: polkit's pkexec asks for them on the desktop.
#include <unistd.h>

#include "platform/Types.h"

// Tests give their own.
struct TypeElevation {
    bool EstAdministrateur = geteuid() == 0;
    std::string Commande = "/usr/bin/pkexec";
};
extern TypeElevation Elevation;

// False for an administrator, who has them, and on a machine without pkexec.
bool PeutDemanderLesDroits();

// Returns at once. Nothing of this process's environment gets there, and everybody can read the arguments: a secret goes into
// the first line of the standard input. What that program wrote is shown at its end; nothing is, when the rights are refused.
void ExecuterEnAdministrateur(const TableauChaine& AArguments, const Chaine& ASecret = {});
