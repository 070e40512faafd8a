/*
 * Describes the site service, which has no base service to name.
 */
#include "interfaces/resources/ServiceSy_Site.h"

#include "transport/services/DescriptionService.h"

struct TXiSite;
struct TXiTrajetSite;

DECRIRE_SERVICE(IServiceSite)
