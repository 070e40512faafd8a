#include "objects/tables/students/TableSy_Profession.h"

CLASSE_TABLE(TXiProfession)
