#include "objects/tables/IdentifiantLibre.h"

#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

Chaine IdentifiantLibre(VueChaine AProposition, const std::function<bool(const Chaine& AIdentifiant)>& AEstPris) {
    const Chaine racine = Remplacer(AProposition, u" ", u"");
    Chaine identifiant = racine;
    for (Cardinal suffixe = 2; AEstPris(identifiant); ++suffixe)
        identifiant = racine + CardinalEnTexte(suffixe);
    return identifiant;
}
