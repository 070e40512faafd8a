#pragma once
// A planning may call things by words of its own, "Local" for "Salle". They are put into the texts of the program each time
// a planning has been read, starting from the texts as the language has them.
#include "objects/parameters/ParametresSy_ModificationTraduction.h"
#include "users/preferences/Type_ChoixLangue.h"

class TModificationTraductionSy {
public:
    // False, with the texts left as they are, when those of the language can't be loaded.
    static bool AppliquerModificationTraduction(TypeChoixLangue ATypeChoixLangue,
                                                const TParametresModificationTraduction& AModifications);
    // Takes the marker "$R§" out of every text.
    static void EnleverTousLesTags();
};

// Replaces the key wherever it is a whole word, in the letter case found there. Inside a longer text the replacement stands in
// brackets, in place of the key or, without AAvecRemplacement, behind it.
void AppliquerTraduction(VueChaine ACle, VueChaine ATraduction, bool AAvecRemplacement, Chaine& ATexte);
