/*
 * Describes the partition service; partitions have their own tag, classes that of resources.
 */
#include "interfaces/resources/ServiceSy_Partition.h"

#include "transport/services/DescriptionService.h"

struct TXiPartition;
struct TXiRessource;

DECRIRE_SERVICE(IServicePartition)
