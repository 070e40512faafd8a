/*
 * Describes the service of default unavailabilities, addressed by kind of resource, not by number.
 */
#include "interfaces/parameters/ServiceSy_ParametresIndispoParDefaut.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceParametresIndispoParDefaut)
