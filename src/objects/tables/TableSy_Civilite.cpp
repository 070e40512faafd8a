#include "objects/tables/TableSy_Civilite.h"

CLASSE_TABLE(TXiCivilite)
