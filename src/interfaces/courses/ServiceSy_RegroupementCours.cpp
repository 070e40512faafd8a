#include "interfaces/courses/ServiceSy_RegroupementCours.h"

#include "transport/services/DescriptionService.h"

struct TXiRegroupementCours;

DECRIRE_SERVICE(IServiceRegroupementCours)
