#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"

CLASSE_TABLE(TXiCopieGroupeUtilisateur)
