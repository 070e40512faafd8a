/*
 * Invokes CLASSE_TABLE for TXiProtectionRessource, whose methods stand in the header.
 */
#include "objects/tables/resources/TableSy_ProtectionRessource.h"

CLASSE_TABLE(TXiProtectionRessource)
