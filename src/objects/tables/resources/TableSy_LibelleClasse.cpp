#include "objects/tables/resources/TableSy_LibelleClasse.h"

CLASSE_TABLE(TXiLibelleClasse)
