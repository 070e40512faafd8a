/*
 * Describes the absence service to the transport, its five tables serving as tags for numbers.
 */
#include "interfaces/students/ServiceSy_AbsenceEleve.h"

#include "transport/services/DescriptionService.h"

struct TXiAbsenceEleve;
struct TXiEleve;
struct TXiLettreType;
struct TXiMotifAbsence;
struct TXiSMSType;

DECRIRE_SERVICE(IServiceAbsenceEleve)
