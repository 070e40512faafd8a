/*
 * Describes the sub-family service, which stands apart from the resource one.
 */
#include "interfaces/resources/ServiceSy_SousFamille.h"

#include "transport/services/DescriptionService.h"

struct TXiFamille;
struct TXiSousFamille;

DECRIRE_SERVICE(IServiceSousFamille)
