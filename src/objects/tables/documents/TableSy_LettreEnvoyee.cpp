/*
 * Holds the CLASSE_TABLE line, which names the table of sent letters and its base struct.
 */
#include "objects/tables/documents/TableSy_LettreEnvoyee.h"

CLASSE_TABLE(TXiLettreEnvoyee, TXiLettreEnvoyeeCP)
