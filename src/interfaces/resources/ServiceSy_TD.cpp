/*
 * Describes the tutorial group service as an extension of the resource one.
 */
#include "interfaces/resources/ServiceSy_TD.h"

#include "transport/services/DescriptionService.h"

struct TXiPartition;
struct TXiRessource;

DECRIRE_SERVICE(IServiceTD, IServiceRessource)
