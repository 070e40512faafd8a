#include "objects/tables/internships/TableSy_Stage.h"

CLASSE_TABLE(TXiStage)
