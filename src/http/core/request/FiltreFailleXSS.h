#pragma once
// Makes the texts of clients harmless where they enter a page or a journal.
#include "foundation/text/EntitesSgml.h"

class TFiltreFailleXSS {
public:
    static Chaine HTMLEncode(VueChaine aTexte) { return EchapperHtml(aTexte, true); }

    // Each of these replaces every character but those that its name promises. Letters are ASCII's alone.
#define DECLARER_FILTRE(Nom) static Chaine Nom(VueChaine aTexteAFiltrer, VueChaine aRemplacement);
    DECLARER_FILTRE(AutoriserNumerique)
    DECLARER_FILTRE(AutoriserAlphabetique)
    DECLARER_FILTRE(AutoriserAlphaNumerique)
    DECLARER_FILTRE(FiltrerURL)
    DECLARER_FILTRE(FiltrerURIPourLog)  // "/" becomes two backslashes, as in the next one
    DECLARER_FILTRE(FiltrerAdresseIP)
    DECLARER_FILTRE(FiltrerSuiviConnexionPourLog)  // quoted fields: the quotes stay
    DECLARER_FILTRE(FiltrerXForwardedForPourLog)
    DECLARER_FILTRE(FiltrePourParametreSecuriteClientServeur)
#undef DECLARER_FILTRE
};
