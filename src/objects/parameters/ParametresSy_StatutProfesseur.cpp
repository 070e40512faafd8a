#include "objects/parameters/ParametresSy_StatutProfesseur.h"

REALISER_CLASSE_ABSTRAITE(TParametresStatutProfesseur)
