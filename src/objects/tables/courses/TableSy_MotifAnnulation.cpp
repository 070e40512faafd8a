#include "objects/tables/courses/TableSy_MotifAnnulation.h"

CLASSE_TABLE(TXiMotifAnnulation)
