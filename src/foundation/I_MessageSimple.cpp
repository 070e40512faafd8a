#include "foundation/I_MessageSimple.h"

#include "platform/Boucle.h"

Ref<IPileGestionMessageSimple> GetPileGestionMessageSimple() {
    return EstFilPrincipal() ? ObtenirExtension<IPileGestionMessageSimple>() : nullptr;
}

ReponseMessage AfficherMessageSimple(const TypeMessageSimple& AMessage) {
    Ref<IPileGestionMessageSimple> pile = GetPileGestionMessageSimple();
    return pile ? pile->AfficherMessage(AMessage) : ReponseMessage::Oui;
}

void AfficherMessageSimpleNonBloquant(const Chaine& ATexte, const Chaine& ATitre, Cardinal ADureeMs) {
    if (Ref<IPileGestionMessageSimple> pile = GetPileGestionMessageSimple())
        pile->AfficherMessageNonBloquant(ATexte, ATitre, ADureeMs);
}

void AfficherAssertion(const Chaine& ATitre, const Chaine& AMessage) {
    if (EstFilPrincipal())
        AfficherMessageSimple({.Texte = AMessage, .Titre = ATitre, .Genre = GenreMessage::Erreur});
    else
        TBoucle::Principale().Poster([=] { AfficherAssertion(ATitre, AMessage); });
}
