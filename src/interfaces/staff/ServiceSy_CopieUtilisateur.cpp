/*
 * Describes the service for copied users, whose table needs no more than a declaration here.
 */
#include "interfaces/staff/ServiceSy_CopieUtilisateur.h"

#include "transport/services/DescriptionService.h"

struct TXiCopieUtilisateur;

DECRIRE_SERVICE(IServiceCopieUtilisateur)
