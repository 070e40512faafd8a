#include "interfaces/courses/ServiceSy_TypologieCours.h"

#include "transport/services/DescriptionService.h"

struct TXiTypologieCours;

DECRIRE_SERVICE(IServiceTypologieCours)
