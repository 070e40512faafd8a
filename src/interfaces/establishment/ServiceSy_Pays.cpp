#include "interfaces/establishment/ServiceSy_Pays.h"

#include "transport/services/DescriptionService.h"

struct TXiPays;

DECRIRE_SERVICE(IServicePays)
