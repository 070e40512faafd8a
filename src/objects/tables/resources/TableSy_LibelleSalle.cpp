#include "objects/tables/resources/TableSy_LibelleSalle.h"

CLASSE_TABLE(TXiLibelleSalle)
