#include "interfaces/documents/ServiceSy_SMSEnvoye.h"

#include "interfaces/documents/MarqueIndividu.h"
#include "transport/services/DescriptionService.h"

struct TXiSMSEnvoye;
struct TXiSMSType;

DECRIRE_SERVICE(IServiceSMSEnvoye, IServiceSMSEnvoyeCP)
