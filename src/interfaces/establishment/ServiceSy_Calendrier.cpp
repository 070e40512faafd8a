#include "interfaces/establishment/ServiceSy_Calendrier.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceCalendrier)
