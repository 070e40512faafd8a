#include "interfaces/documents/ServiceCP_RapportDImport.h"

#include "transport/services/DescriptionService.h"

struct TXiRapportDImport;

DECRIRE_SERVICE(IServiceRapportDImport)
