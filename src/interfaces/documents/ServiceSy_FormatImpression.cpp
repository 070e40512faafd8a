#include "interfaces/documents/ServiceSy_FormatImpression.h"

#include "transport/services/DescriptionService.h"

struct TXiFormatImpression;

DECRIRE_SERVICE(IServiceFormatImpression)
