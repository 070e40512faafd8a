#include "objects/tables/documents/TableSy_RelationDocumentJoint.h"

CLASSE_TABLE(TXiRelationDocumentJoint)
