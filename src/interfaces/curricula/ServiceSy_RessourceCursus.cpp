#include "interfaces/curricula/ServiceSy_RessourceCursus.h"

#include "transport/services/DescriptionService.h"

struct TXiApportCursus;
struct TXiCalendrier;
struct TXiCursus;
struct TXiMatiereCursus;
struct TXiRessource;
struct TXiRessourceCursus;
struct TXiTypologieCours;

DECRIRE_SERVICE(IServiceRessourceCursus)
