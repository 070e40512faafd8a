/*
 * Produces the description by which the transport knows the synchronisation service.
 */
#include "interfaces/staff/ServiceSy_AdministreUtilisateur.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceAdministreUtilisateur)
