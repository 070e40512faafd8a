#include "objects/tables/internships/TableSy_FonctionDansEntreprise.h"

CLASSE_TABLE(TXiFonctionDansEntreprise)
