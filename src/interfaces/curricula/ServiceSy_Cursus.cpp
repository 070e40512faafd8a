#include "interfaces/curricula/ServiceSy_Cursus.h"

#include "transport/services/DescriptionService.h"

struct TXiCopieUtilisateur;
struct TXiCursus;
struct TXiLibelleMatiereCursus;
struct TXiMatiereCursus;
struct TXiModule;
struct TXiRelationCursusModule;

DECRIRE_SERVICE(IServiceCursus)
