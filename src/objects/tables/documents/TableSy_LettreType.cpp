#include "objects/tables/documents/TableSy_LettreType.h"

CLASSE_TABLE(TXiLettreType, TXiLettreTypeCP)
