#pragma once
// How a letter has gone out: on paper, by e-mail or both.
#include "foundation/objects/Description.h"

ENUMERATION(TypeMediaMessage, MLE_Lettre, MLE_Courriel)
using TypeMediaLettreEnvoyee = Ensemble<TypeMediaMessage>;

// "Courrier et e-mail", of the media that are asked for.
Chaine LibelleMediaLettreEnvoyee(TypeMediaLettreEnvoyee AMedia, bool AAvecLettre, bool AAvecCourriel);
