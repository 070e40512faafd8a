#include "interfaces/curricula/ServiceSy_Module.h"

#include "transport/services/DescriptionService.h"

struct TXiCopieUtilisateur;
struct TXiModule;

DECRIRE_SERVICE(IServiceModule)
