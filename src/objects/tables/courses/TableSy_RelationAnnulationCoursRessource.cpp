#include "objects/tables/courses/TableSy_RelationAnnulationCoursRessource.h"

CLASSE_TABLE(TXiRelationAnnulationCoursRessource)
