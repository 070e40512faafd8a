#pragma once
#include "platform/Types.h"

// What the number of a locale stands for, in ISO codes: "fr" and "FR" for 1036. Empty where the number tells nothing.
struct CodesLocale {
    Chaine Langue, Pays;
};
CodesLocale CodesDeLocale(Cardinal ALocale);
