#include "foundation/messages/PileGestionMessageSimple.h"

TEXTE_TRADUISIBLE(PileGestionMessageSimple, PileVide, u"Opération en file d'attente ou pile déséquilibrée");

TPileGestionMessageSimple::TPileGestionMessageSimple(const Ref<IGestionMessageSimple>& APremier) {
    if (APremier)
        FPile.push_back(APremier);
}

void TPileGestionMessageSimple::Empiler(const Ref<IGestionMessageSimple>& AGestion) {
    if (!AGestion)
        ErreurAccesNul();
    FPile.push_back(AGestion);
}

void TPileGestionMessageSimple::Depiler() {
    Ref<IGestionMessageSimple> sommet = Sommet();
    FPile.pop_back();
}

ReponseMessage TPileGestionMessageSimple::AfficherMessage(const TypeMessageSimple& AMessage) {
    return Sommet()->AfficherMessage(AMessage);
}

void TPileGestionMessageSimple::AfficherMessageNonBloquant(const Chaine& ATexte, const Chaine& ATitre,
                                                           Cardinal ADureeMs) {
    Sommet()->AfficherMessageNonBloquant(ATexte, ATitre, ADureeMs);
}

// A copy, which keeps the handler alive when it is popped while it shows its message.
Ref<IGestionMessageSimple> TPileGestionMessageSimple::Sommet() const {
    if (FPile.empty())
        throw EListError(RS_PileVide);
    return FPile.back();
}
