#include "interfaces/documents/ServiceSy_MailType.h"

#include "transport/services/DescriptionService.h"

struct TXiMailType;

DECRIRE_SERVICE(IServiceMailType, IServiceMailTypeCP)
