/*
 * Expands the transport description of IServiceRelationEleveResponsable, with its number tags
 * declared first.
 */
#include "interfaces/students/ServiceSy_RelationEleveResponsable.h"

#include "transport/services/DescriptionService.h"

struct TXiLienParente;
struct TXiRelationEleveResponsable;

DECRIRE_SERVICE(IServiceRelationEleveResponsable)
