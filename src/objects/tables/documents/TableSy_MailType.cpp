#include "objects/tables/documents/TableSy_MailType.h"

CLASSE_TABLE(TXiMailType, TXiMailTypeCP)
