#include "users/rights/ServicesBaseUtilisateurs.h"

#include "transport/services/DescriptionService.h"

DECRIRE_SERVICE(IServiceGroupeUtilisateurs)
DECRIRE_SERVICE(IServiceUtilisateur)
DECRIRE_SERVICE(IServiceProfilServeur)
