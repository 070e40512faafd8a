#include "objects/tables/establishment/TableSy_Lieu.h"

CLASSE_TABLE(TXiLieu)
