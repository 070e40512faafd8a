/*
 * Describes IServiceTests to the transport; TXiCours tags the numbers of the repaired courses.
 */
#include "interfaces/establishment/ServiceSy_Tests.h"

#include "transport/services/DescriptionService.h"

struct TXiCours;

DECRIRE_SERVICE(IServiceTests)
