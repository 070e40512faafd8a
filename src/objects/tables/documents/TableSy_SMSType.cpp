#include "objects/tables/documents/TableSy_SMSType.h"

CLASSE_TABLE(TXiSMSType, TXiSMSTypeCP)
