#include "objects/tables/students/TableSy_MotifAbsence.h"

CLASSE_TABLE(TXiMotifAbsence)
