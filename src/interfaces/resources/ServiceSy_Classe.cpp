/*
 * Describes the class service under IServiceRessource, the same parent as in its header.
 */
#include "interfaces/resources/ServiceSy_Classe.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceClasse, IServiceRessource)
