/*
 * Describes the service for copied groups to the transport; the table type serves only as a tag.
 */
#include "interfaces/staff/ServiceSy_CopieGroupeUtilisateur.h"

#include "transport/services/DescriptionService.h"

struct TXiCopieGroupeUtilisateur;

DECRIRE_SERVICE(IServiceCopieGroupeUtilisateur)
