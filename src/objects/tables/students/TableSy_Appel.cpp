#include "objects/tables/students/TableSy_Appel.h"

CLASSE_TABLE(TXiAppel)
