#include "objects/tables/establishment/TableSy_Pays.h"

CLASSE_TABLE(TXiPays)
