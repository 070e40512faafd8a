#include "objects/tables/establishment/TableSy_Civilite.h"

CLASSE_TABLE(TXiCivilite)
