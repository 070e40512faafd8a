/*
 * Describes the option service under IServiceRessource; options and their partitions carry
 * different tags.
 */
#include "interfaces/resources/ServiceSy_Option.h"

#include "transport/services/DescriptionService.h"

struct TXiPartition;
struct TXiRessource;

DECRIRE_SERVICE(IServiceOption, IServiceRessource)
