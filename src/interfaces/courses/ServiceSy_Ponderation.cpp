#include "interfaces/courses/ServiceSy_Ponderation.h"

#include "transport/services/DescriptionService.h"

struct TXiPonderation;

DECRIRE_SERVICE(IServicePonderation)
