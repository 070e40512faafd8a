/*
 * Invokes CLASSE_TABLE for TXiSite, whose methods are all inline in its header.
 */
#include "objects/tables/resources/TableSy_Site.h"

CLASSE_TABLE(TXiSite)
