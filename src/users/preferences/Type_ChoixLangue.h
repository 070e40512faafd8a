#pragma once
// The languages among which a user chooses.
#include "foundation/objects/Description.h"

ENUMERATION(TypeChoixLangue, CL_LangueFrancais, CL_LangueItalien, CL_LangueAnglais)

// What isn't known stands for French, but reads as "???".
struct TChoixLangue {
    static Chaine TypeChoixLangueToStr(TypeChoixLangue ALangue);
    static TypeChoixLangue StrToTypeChoixLangue(VueChaine ATexte);
    static Cardinal TypeChoixLangueToLCID(TypeChoixLangue ALangue);
    // The one that the program speaks.
    static TypeChoixLangue TypeChoixLangueEnCours();
};
