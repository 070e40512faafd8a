/*
 * Expands the transport description of IServiceLienParente from its header's method list.
 */
#include "interfaces/students/ServiceSy_LienParente.h"

#include "transport/services/DescriptionService.h"

struct TXiLienParente;

DECRIRE_SERVICE(IServiceLienParente)
