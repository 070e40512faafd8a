#include "objects/tables/internships/TableSy_MaitreDeStage.h"

CLASSE_TABLE(TXiMaitreDeStage)
