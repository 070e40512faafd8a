#include "objects/tables/establishment/TableSy_Province.h"

CLASSE_TABLE(TXiProvince)
