#include "interfaces/curricula/ServiceSy_ProgrammeContenu.h"

#include "transport/services/DescriptionService.h"

struct TXiProgramme;
struct TXiProgrammeContenu;

DECRIRE_SERVICE(IServiceProgrammeContenu)
