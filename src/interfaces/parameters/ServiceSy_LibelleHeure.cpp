/*
 * Describes the service of hour texts; places are plain Integers and need no tag.
 */
#include "interfaces/parameters/ServiceSy_LibelleHeure.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceLibelleHeure)
