/*
 * Gives the link table its CLASSE_TABLE line; the indexes and queries are inline in the header.
 */
#include "objects/tables/curricula/TableSy_RelationCursusModule.h"

CLASSE_TABLE(TXiRelationCursusModule)
