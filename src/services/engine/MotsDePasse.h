#pragma once
// The web passwords of students, staff and teachers. The settings of the web site say how long they are at least.
#include "platform/Types.h"

class TBaseXi;

struct TMotsDePasse {
    // Without characters that are taken for one another, and none twice as long as there are enough.
    static Chaine Tirer(const TBaseXi& ABase);
    static Chaine Tirer(Integer ANbCaracteres);  // raises TResultatBaseContexteIncorrect outside 1 to 255

    // Raises TResultatBaseModificationElementImpossible for one that is too short.
    static void Verifier(const TBaseXi& ABase, VueChaine AMotDePasse);

    static Cardinal LongueurMinimale(const TBaseXi& ABase);
};
