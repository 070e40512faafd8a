/*
 * Expands the transport description of IServiceProfession from its header's method list.
 */
#include "interfaces/students/ServiceSy_Profession.h"

#include "transport/services/DescriptionService.h"

struct TXiProfession;

DECRIRE_SERVICE(IServiceProfession)
