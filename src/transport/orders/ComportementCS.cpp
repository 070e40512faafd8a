/*
 * Routes an order by its behaviour: the local one runs it at once, while the two others look for
 * the matching interface on the peer and call it there. A peer without that interface gives an
 * error result, not an exception.
 */
#include "transport/orders/ComportementCS.h"

#include "transport/orders/OrdreReseau.h"

TEXTE_TRADUISIBLE(ComportementCS, NonImplemente,
                  u"Le comportement client serveur %s n'est pas implémenté par la classe");
TEXTE_TRADUISIBLE(ComportementCS, Obsolete, u"Cette façon de traiter les ordres réseau est devenue obsolète");

namespace {

template <class I>
Ref<IResultat> Envoyer(Ref<IResultat> (I::*AExecuter)(TOrdreReseau&, Integer), VueChaine ANom, TOrdreReseau& AOrdre,
                       const Ref<IInterface>& AInterlocuteur, Integer AOptions) {
    if (!AInterlocuteur)
        return nullptr;
    if (Ref<I> expediteur = AInterlocuteur.Comme<I>())
        return (*expediteur.*AExecuter)(AOrdre, AOptions);
    // Here the order itself, and not its peer, implements the interface. That way is obsolete, so
    // it is answered with its own error and not called.
    if (AOrdre.QueryInterface(IdDe<I>()))
        return Creer<TErreur>(RS_Obsolete);
    return Creer<TErreur>(RS_NonImplemente.Formater(ANom));
}

}  // namespace

Ref<IResultat> ExecuterSelon(TComportementCS AComportement, TOrdreReseau& AOrdre, const Ref<IInterface>& AInterlocuteur,
                             Integer AOptions) {
    switch (AComportement) {
        case TComportementSynchrone:
            return Envoyer(&IComportementSynchrone::ExecuterSynchrone, u"TComportementSynchrone", AOrdre,
                           AInterlocuteur, AOptions);
        case TComportementAsynchrone:
            return Envoyer(&IComportementAsynchrone::ExecuterAsynchrone, u"TComportementAsynchrone", AOrdre,
                           AInterlocuteur, AOptions);
        case TComportementLocal:
            return AOrdre.ExecuterTraiter();
        // SansComportement ends here with nothing executed, so it has to be replaced by the peer's
        // behaviour before this call.
        default:
            return nullptr;
    }
}
