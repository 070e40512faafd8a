#include "objects/tables/curricula/TableSy_ApportCursus.h"

CLASSE_TABLE(TXiApportCursus)
