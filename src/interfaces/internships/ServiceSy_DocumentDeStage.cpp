/*
 * Describes two services whose document numbers share one tag, TXiDocumentDeStage.
 */
#include "interfaces/internships/ServiceSy_DocumentDeStage.h"

#include "transport/services/DescriptionService.h"

struct TXiDocumentDeStage;
struct TXiStage;

DECRIRE_SERVICE(IServiceDocumentDeStage)
DECRIRE_SERVICE(IServiceDocumentDeStageServeur)
