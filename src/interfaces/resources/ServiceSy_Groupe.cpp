/*
 * Describes the group service; a group and its components are both TXiRessource numbers.
 */
#include "interfaces/resources/ServiceSy_Groupe.h"

#include "transport/services/DescriptionService.h"

struct TXiRessource;

DECRIRE_SERVICE(IServiceGroupe, IServiceRessource)
