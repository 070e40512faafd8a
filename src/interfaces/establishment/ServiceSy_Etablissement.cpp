#include "interfaces/establishment/ServiceSy_Etablissement.h"

#include "transport/services/DescriptionService.h"

struct TXiEtablissement;
struct TXiGenreEtablissement;

DECRIRE_SERVICE(IServiceEtablissement)
