/*
 * Expands the transport description of IServiceSituation from its header's method list.
 */
#include "interfaces/students/ServiceSy_Situation.h"

#include "transport/services/DescriptionService.h"

struct TXiSituation;

DECRIRE_SERVICE(IServiceSituation)
