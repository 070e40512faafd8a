/*
 * Holds the CLASSE_TABLE line of the programme associations; their queries are inline in the
 * header.
 */
#include "objects/tables/curricula/TableSy_RelationProgrammeRessource.h"

CLASSE_TABLE(TXiRelationProgrammeRessource)
