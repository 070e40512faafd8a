/*
 * Describes the service of status defaults, whose methods each take a single Integer.
 */
#include "interfaces/parameters/ServiceSy_ParametresStatutProfesseur.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceParametresStatutProfesseur)
