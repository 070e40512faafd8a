/*
 * Defines once the two table classes that the header declares extern.
 */
#include "objects/BaseDEssai.h"

CLASSE_TABLE(TXiCampus)
CLASSE_TABLE(TXiPersonne)
