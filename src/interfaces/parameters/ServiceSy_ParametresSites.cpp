/*
 * Describes the service of site settings; ANumeroPause is a bare Cardinal, without a tag.
 */
#include "interfaces/parameters/ServiceSy_ParametresSites.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceParametresSites)
