#include "interfaces/documents/ServiceSy_LettreType.h"

#include "transport/services/DescriptionService.h"

struct TXiEntete;
struct TXiLettreType;

DECRIRE_SERVICE(IServiceLettreType, IServiceLettreTypeCP)
DECRIRE_SERVICE(IServiceLettreTypeServeur)
