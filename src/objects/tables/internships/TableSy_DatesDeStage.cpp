#include "objects/tables/internships/TableSy_DatesDeStage.h"

CLASSE_TABLE(TXiDatesDeStage)
