#include "interfaces/courses/ServiceSy_MotifAnnulation.h"

#include "transport/services/DescriptionService.h"

struct TXiMotifAnnulation;

DECRIRE_SERVICE(IServiceMotifAnnulation)
