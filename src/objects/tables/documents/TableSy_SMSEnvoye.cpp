#include "objects/tables/documents/TableSy_SMSEnvoye.h"

CLASSE_TABLE(TXiSMSEnvoye, TXiSMSEnvoyeCP)
