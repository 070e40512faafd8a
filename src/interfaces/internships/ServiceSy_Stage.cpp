/*
 * Describes the internship service; Numero accepts incomplete tags, so declaring them is enough.
 */
#include "interfaces/internships/ServiceSy_Stage.h"

#include "transport/services/DescriptionService.h"

struct TXiEleve;
struct TXiEntreprise;
struct TXiMaitreDeStage;
struct TXiStage;

DECRIRE_SERVICE(IServiceStage)
