#include "interfaces/documents/ServiceSy_LettreEnvoyee.h"

#include "interfaces/documents/MarqueIndividu.h"
#include "transport/services/DescriptionService.h"

struct TXiEntete;
struct TXiLettreEnvoyee;
struct TXiLettreType;

DECRIRE_SERVICE(IServiceLettreEnvoyee, IServiceLettreEnvoyeeCP)
DECRIRE_SERVICE(IServiceLettreEnvoyeeServeur)
