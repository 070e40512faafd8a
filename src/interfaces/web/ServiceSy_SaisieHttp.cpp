#include "interfaces/web/ServiceSy_SaisieHttp.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceSaisieHttp)
