/*
 * Expands the transport description of IServiceAppel, whose methods the header lists.
 */
#include "interfaces/students/ServiceSy_Appel.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceAppel)
