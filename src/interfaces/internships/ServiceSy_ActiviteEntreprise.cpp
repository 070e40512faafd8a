/*
 * Describes this service to the transport, with TXiActiviteEntreprise as the tag of its numbers.
 */
#include "interfaces/internships/ServiceSy_ActiviteEntreprise.h"

#include "transport/services/DescriptionService.h"

struct TXiActiviteEntreprise;

DECRIRE_SERVICE(IServiceActiviteEntreprise)
