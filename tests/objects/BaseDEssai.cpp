#include "objects/BaseDEssai.h"

CLASSE_TABLE(TXiSite)
CLASSE_TABLE(TXiPersonne)
