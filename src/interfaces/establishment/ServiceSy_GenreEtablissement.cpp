#include "interfaces/establishment/ServiceSy_GenreEtablissement.h"

#include "transport/services/DescriptionService.h"

struct TXiGenreEtablissement;

DECRIRE_SERVICE(IServiceGenreEtablissement)
