#include "interfaces/documents/ServiceSy_SMSType.h"

#include "transport/services/DescriptionService.h"

struct TXiSMSType;

DECRIRE_SERVICE(IServiceSMSType, IServiceSMSTypeCP)
