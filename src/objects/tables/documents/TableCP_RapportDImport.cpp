/*
 * Holds the CLASSE_TABLE line of the import reports; the header has the rest.
 */
#include "objects/tables/documents/TableCP_RapportDImport.h"

CLASSE_TABLE(TXiRapportDImport)
