#include "users/tables/TableUTI_ProfilServeur.h"

CLASSE_TABLE(TXiProfilServeur)
