#include "objects/tables/students/TableSy_LienParente.h"

CLASSE_TABLE(TXiLienParente)
