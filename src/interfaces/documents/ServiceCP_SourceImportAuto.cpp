#include "interfaces/documents/ServiceCP_SourceImportAuto.h"

#include "transport/services/DescriptionService.h"

struct TXiSourceImportAuto;

DECRIRE_SERVICE(IServiceSourceImportAuto)
