/*
 * Describes the service of the calendar and its locks; no parameter needs a tag.
 */
#include "interfaces/parameters/ServiceSy_ParametresTemps.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceParametresTemps)
