#include "objects/tables/staff/TableCP_LiveEdu.h"

CLASSE_TABLE(TXiLiveEdu)
