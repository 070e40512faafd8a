#pragma once
// Installs and removes the program as a service, for the command line and the administration window:
//
//     sylvaro -InstallerServiceNT -Identifiant I -Titre T -Descriptif D -NomApplication N [arguments of the service]
//     sylvaro -DesinstallerServiceNT -Identifiant I -NomApplication N
//     sylvaro -DesinstallerServicesNTOrvane -Critere C      (all those whose title holds C)
//
// The switch "install" or "uninstall" keeps a success silent.
#include "foundation/lifecycle/ServiceNTOrvane.h"

// The exit status of the process; nothing when the command line asks for none of these.
std::optional<Integer> TraiterVerbesServiceNT();

// Both tell the user that it is done, under the application's name, or raise an Exception that tells why not.
void InstallerServiceNT(const TServiceNTOrvane& AService, const Chaine& ANomApplication);
void DesinstallerServiceNT(const Chaine& AIdentifiant, const Chaine& ANomApplication);
