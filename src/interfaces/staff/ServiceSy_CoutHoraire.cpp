/*
 * Describes the hourly cost service to the transport, with its table only declared.
 */
#include "interfaces/staff/ServiceSy_CoutHoraire.h"

#include "transport/services/DescriptionService.h"

struct TXiCoutHoraire;

DECRIRE_SERVICE(IServiceCoutHoraire)
