#include "foundation/text/CompositionLibelle.h"

#include "platform/text/Texte.h"

Chaine ComposerLibelle(std::initializer_list<VueChaine> AParties, VueChaine ASeparateur) {
    Chaine libelle;
    for (VueChaine partie : AParties) {
        if (partie.empty())
            continue;
        if (libelle.empty())
            libelle = partie;
        else
            libelle.append(u" ").append(SansBlancs(Chaine(ASeparateur).append(u" ").append(partie)));
    }
    return libelle;
}
