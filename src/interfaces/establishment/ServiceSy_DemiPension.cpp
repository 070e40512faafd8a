#include "interfaces/establishment/ServiceSy_DemiPension.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceDemiPension)
