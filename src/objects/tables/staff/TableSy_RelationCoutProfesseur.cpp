#include "objects/tables/staff/TableSy_RelationCoutProfesseur.h"

CLASSE_TABLE(TXiRelationCoutProfesseur)
