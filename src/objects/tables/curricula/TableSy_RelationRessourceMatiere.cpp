/*
 * Holds the CLASSE_TABLE line of the resources' subjects; their queries are inline.
 */
#include "objects/tables/curricula/TableSy_RelationRessourceMatiere.h"

CLASSE_TABLE(TXiRelationRessourceMatiere)
