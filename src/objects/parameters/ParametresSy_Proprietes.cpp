#include "objects/parameters/ParametresSy_Proprietes.h"

REALISER_CLASSE_ABSTRAITE(TParametresProprietes)
