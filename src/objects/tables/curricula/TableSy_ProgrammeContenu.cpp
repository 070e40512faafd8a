#include "objects/tables/curricula/TableSy_ProgrammeContenu.h"

CLASSE_TABLE(TXiProgrammeContenu)
