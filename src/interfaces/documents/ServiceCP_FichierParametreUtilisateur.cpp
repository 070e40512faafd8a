#include "interfaces/documents/ServiceCP_FichierParametreUtilisateur.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceFichierParametreUtilisateur)
