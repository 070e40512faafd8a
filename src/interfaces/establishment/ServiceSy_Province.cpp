#include "interfaces/establishment/ServiceSy_Province.h"

#include "transport/services/DescriptionService.h"

struct TXiProvince;

DECRIRE_SERVICE(IServiceProvince)
