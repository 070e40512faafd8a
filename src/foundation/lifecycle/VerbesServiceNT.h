#pragma once
// Installs and removes the program as a service, for the command line and the administration window:
//
//     sylvaro -InstallerServiceNT -Identifiant I -Titre T -Descriptif D -NomApplication N [arguments of the service]
//     sylvaro -DesinstallerServiceNT -Identifiant I -NomApplication N
//     sylvaro -DesinstallerServicesNTOrvane -Critere C      (all those whose title holds C)
//
// The switch "install" or "uninstall" keeps a success silent. "-SYSERVEURHTTP_DOSSIER D" stands for the variable of that name,
// "-L -" reads the service's identity from the standard input, and what stands behind "--" is the service's alone, whatever it
// looks like.
#include "foundation/lifecycle/ServiceNTOrvane.h"

// The exit status of the process; nothing when the command line asks for none of these.
std::optional<Integer> TraiterVerbesServiceNT();

// For the administration window: whoever isn't an administrator is asked for the rights of one, and the program does it again
// with them, while this one goes on. They tell the user that it is done, under the application's name, or why not; where nobody
// can be asked, the latter by an Exception.
void InstallerServiceNT(const TServiceNTOrvane& AService, const Chaine& ANomApplication);
void DesinstallerServiceNT(const Chaine& AIdentifiant, const Chaine& ANomApplication);
void DesinstallerServicesNTOrvane(const Chaine& ACritere);
