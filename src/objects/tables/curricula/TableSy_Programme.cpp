#include "objects/tables/curricula/TableSy_Programme.h"

CLASSE_TABLE(TXiProgramme)
