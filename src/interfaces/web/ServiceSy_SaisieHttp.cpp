#include "interfaces/web/ServiceSy_SaisieHttp.h"

#include "transport/services/DescriptionService.h"
#include "transport/services/ServiceAPart.h"

DECRIRE_SERVICE(IServiceSaisieHttp)

static const ServiceAPart SaisieHttpAPart(IServiceSaisieHttp::Id);
