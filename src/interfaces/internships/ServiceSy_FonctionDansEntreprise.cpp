/*
 * Describes its service; the tag comes before the macro, whose method list names it.
 */
#include "interfaces/internships/ServiceSy_FonctionDansEntreprise.h"

#include "transport/services/DescriptionService.h"

struct TXiFonctionDansEntreprise;

DECRIRE_SERVICE(IServiceFonctionDansEntreprise)
