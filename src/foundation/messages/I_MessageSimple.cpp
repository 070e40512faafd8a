#include "foundation/messages/I_MessageSimple.h"

#include "foundation/messages/GestionMessageSimpleSansEcran.h"
#include "platform/system/Boucle.h"

Ref<IPileGestionMessageSimple> GetPileGestionMessageSimple() {
    return EstFilPrincipal() ? ObtenirExtension<IPileGestionMessageSimple>() : nullptr;
}

ReponseMessage AfficherMessageSimple(const TypeMessageSimple& AMessage) {
    if (Ref<IPileGestionMessageSimple> pile = GetPileGestionMessageSimple())
        return pile->AfficherMessage(AMessage);
    AfficherMessageSimpleNonBloquant(AMessage.Texte, AMessage.Titre, 0);
    return AMessage.SansEcran.value_or(ReponseMessage::Oui);
}

void AfficherMessageSimpleNonBloquant(const Chaine& ATexte, const Chaine& ATitre, Cardinal ADureeMs) {
    Ref<IGestionMessageSimple> gestion = GetPileGestionMessageSimple();
    if (!gestion)
        gestion = Creer<TGestionMessageSimpleSansEcran>();
    gestion->AfficherMessageNonBloquant(ATexte, ATitre, ADureeMs);
}

void AfficherExceptionCourante() {
    try {
        throw;
    } catch (const EAbort&) {
    } catch (...) {
        Chaine message = MessageExceptionCourante();
        if (!message.empty())
            AfficherMessageSimple({.Texte = message, .Genre = GenreMessage::Erreur});
    }
}
