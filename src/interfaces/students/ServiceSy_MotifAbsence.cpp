/*
 * Expands the transport description of IServiceMotifAbsence after declaring the tags its
 * signatures name.
 */
#include "interfaces/students/ServiceSy_MotifAbsence.h"

#include "transport/services/DescriptionService.h"

struct TXiLettreType;
struct TXiMotifAbsence;
struct TXiSMSType;

DECRIRE_SERVICE(IServiceMotifAbsence)
