#include "objects/tables/internships/TableSy_Entreprise.h"

CLASSE_TABLE(TXiEntreprise)
