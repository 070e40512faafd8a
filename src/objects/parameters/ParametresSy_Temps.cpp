#include "objects/parameters/ParametresSy_Temps.h"

#include <cmath>

#include "platform/time/Horloge.h"

REALISER_CLASSE_ABSTRAITE(TParametresTemps)

void TParametresTemps::Initialiser() {
    TParametresBaseSy::Initialiser();
    JoursOuvres = {};
    TDateTime maintenant = Maintenant();
    PremiereDate.Stocker(TJourSy::DateDuJourSyDeLaMemeSemaineQueDate(1, std::floor(maintenant)));
    DateMajSMS.Stocker(maintenant);
}
