#include "objects/tables/internships/TableSy_ActiviteEntreprise.h"

CLASSE_TABLE(TXiActiviteEntreprise)
