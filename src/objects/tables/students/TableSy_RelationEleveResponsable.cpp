#include "objects/tables/students/TableSy_RelationEleveResponsable.h"

CLASSE_TABLE(TXiRelationEleveResponsable)
