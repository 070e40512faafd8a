#include "objects/tables/courses/TableSy_ProtectionModeleCours.h"

CLASSE_TABLE(TXiProtectionModeleCours)
