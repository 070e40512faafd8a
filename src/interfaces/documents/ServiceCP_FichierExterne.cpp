#include "interfaces/documents/ServiceCP_FichierExterne.h"

#include "transport/services/DescriptionService.h"

struct TXiFichierExterne;

DECRIRE_SERVICE(IServiceFichierExterne)
DECRIRE_SERVICE(IServiceFichierExterneServeur)
