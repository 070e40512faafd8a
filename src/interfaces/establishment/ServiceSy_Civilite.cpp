#include "interfaces/establishment/ServiceSy_Civilite.h"

#include "transport/services/DescriptionService.h"

struct TXiCivilite;

DECRIRE_SERVICE(IServiceCivilite)
