#include "objects/tables/courses/TableSy_RelationModeleCoursFamille.h"

CLASSE_TABLE(TXiRelationModeleCoursFamille)
