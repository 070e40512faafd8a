/*
 * Holds the CLASSE_TABLE line of the print formats; the header has the rest.
 */
#include "objects/tables/documents/TableSy_FormatImpression.h"

CLASSE_TABLE(TXiFormatImpression)
