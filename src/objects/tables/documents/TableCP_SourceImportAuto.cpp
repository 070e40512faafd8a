/*
 * Holds the CLASSE_TABLE line of the automatic import runs.
 */
#include "objects/tables/documents/TableCP_SourceImportAuto.h"

CLASSE_TABLE(TXiSourceImportAuto)
