#include "objects/tables/curricula/TableSy_RelationCoursCursus.h"

CLASSE_TABLE(TXiRelationCoursCursus)
