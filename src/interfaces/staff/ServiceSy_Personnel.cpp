/*
 * Describes the staff service; the three tables merely qualify the numbers in its signatures.
 */
#include "interfaces/staff/ServiceSy_Personnel.h"

#include "transport/services/DescriptionService.h"

struct TXiCivilite;
struct TXiPersonnel;
struct TXiRessource;

DECRIRE_SERVICE(IServicePersonnel)
