#include "interfaces/establishment/ServiceSy_Lieu.h"

#include "transport/services/DescriptionService.h"

struct TXiLieu;
struct TXiPays;

DECRIRE_SERVICE(IServiceLieu)
