/*
 * Describes the service of task settings, where one call carries a task's settings together.
 */
#include "interfaces/parameters/ServiceSy_ParametresTaches.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceParametresTaches)
