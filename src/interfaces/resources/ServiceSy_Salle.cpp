/*
 * Describes the room service as an extension of the resource one.
 */
#include "interfaces/resources/ServiceSy_Salle.h"

#include "transport/services/DescriptionService.h"

struct TXiLibelleSalle;
struct TXiRessource;
struct TXiSite;

DECRIRE_SERVICE(IServiceSalle, IServiceRessource)
