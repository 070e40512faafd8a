#include "objects/tables/courses/TableSy_RelationParenteCours.h"

CLASSE_TABLE(TXiRelationParenteCours)
