#include "interfaces/staff/ServiceSy_StatutProfesseur.h"

#include "transport/services/DescriptionService.h"

struct TXiStatutProfesseur;

DECRIRE_SERVICE(IServiceStatutProfesseur)
