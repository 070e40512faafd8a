#include "objects/tables/students/TableSy_ModaliteAdmission.h"

CLASSE_TABLE(TXiModaliteAdmission)
