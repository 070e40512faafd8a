#include "objects/tables/courses/TableSy_RegroupementCours.h"

CLASSE_TABLE(TXiRegroupementCours)
