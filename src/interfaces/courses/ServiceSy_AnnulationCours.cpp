#include "interfaces/courses/ServiceSy_AnnulationCours.h"

#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_MotifAnnulation.h"
#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceAnnulationCours)
