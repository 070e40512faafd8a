#include "objects/tables/curricula/TableSy_PersonnalisationCursus.h"

CLASSE_TABLE(TXiPersonnalisationCursus)
