#include "objects/tables/staff/TableSy_CoutHoraire.h"

CLASSE_TABLE(TXiCoutHoraire)
