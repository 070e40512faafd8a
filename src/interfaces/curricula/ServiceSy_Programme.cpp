#include "interfaces/curricula/ServiceSy_Programme.h"

#include "transport/services/DescriptionService.h"

struct TXiMatiere;
struct TXiProgramme;
struct TXiRessource;

DECRIRE_SERVICE(IServiceProgramme)
