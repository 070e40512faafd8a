/*
 * Describes the service of the switches; it takes plain values, hence no tags.
 */
#include "interfaces/parameters/ServiceSy_ParametresConfiguration.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceParametresConfiguration)
