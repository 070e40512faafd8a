/*
 * Describes the supervisor service, whose numbers refer to four kinds of element.
 */
#include "interfaces/internships/ServiceSy_MaitreDeStage.h"

#include "transport/services/DescriptionService.h"

struct TXiCivilite;
struct TXiEntreprise;
struct TXiFonctionDansEntreprise;
struct TXiMaitreDeStage;

DECRIRE_SERVICE(IServiceMaitreDeStage)
