#include "objects/tables/curricula/TableSy_LibelleMatiereCursus.h"

CLASSE_TABLE(TXiLibelleMatiereCursus)
