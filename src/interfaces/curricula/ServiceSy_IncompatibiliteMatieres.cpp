#include "interfaces/curricula/ServiceSy_IncompatibiliteMatieres.h"

#include "transport/services/DescriptionService.h"

struct TXiMatiere;
struct TXiRelationMatieres;

DECRIRE_SERVICE(IServiceIncompatibiliteMatieres)
