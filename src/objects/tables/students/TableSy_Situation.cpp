#include "objects/tables/students/TableSy_Situation.h"

CLASSE_TABLE(TXiSituation)
