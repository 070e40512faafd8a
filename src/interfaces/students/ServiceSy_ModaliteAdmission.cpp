/*
 * Expands the transport description of IServiceModaliteAdmission, with its number tag declared
 * first.
 */
#include "interfaces/students/ServiceSy_ModaliteAdmission.h"

#include "transport/services/DescriptionService.h"

struct TXiModaliteAdmission;

DECRIRE_SERVICE(IServiceModaliteAdmission)
