/*
 * Describes the service of replaced texts, which are found by key, not by number.
 */
#include "interfaces/parameters/ServiceSy_ModificationTraduction.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceModificationTraduction)
