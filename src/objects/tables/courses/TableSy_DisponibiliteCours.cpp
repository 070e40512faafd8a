/*
 * Holds just the table macro; the lookups are inline in the header.
 */
#include "objects/tables/courses/TableSy_DisponibiliteCours.h"

CLASSE_TABLE(TXiDisponibiliteCours)
