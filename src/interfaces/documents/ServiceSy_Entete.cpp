#include "interfaces/documents/ServiceSy_Entete.h"

#include "transport/services/DescriptionService.h"

struct TXiEntete;

DECRIRE_SERVICE(IServiceEntete, IServiceEnteteCP)
