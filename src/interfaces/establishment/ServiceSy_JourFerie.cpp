#include "interfaces/establishment/ServiceSy_JourFerie.h"

#include "transport/services/DescriptionService.h"

struct TXiJourFerie;

DECRIRE_SERVICE(IServiceJourFerie)
