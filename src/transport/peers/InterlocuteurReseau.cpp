/*
 * Sends orders through the link that GetCommuniquant answers, to the connection that
 * GetDestinataire names. A missing or closed link gives a TErreur as the result instead of
 * raising. The peer for a single client fixes both link and recipient at its creation.
 */
#include "transport/peers/InterlocuteurReseau.h"

TEXTE_TRADUISIBLE(InterlocuteurReseau, ConnexionClose, u"Tentative d'envoi sur connexion close");

bool TInterlocuteurReseau::EstConnecte() const {
    Ref<ICommuniquantReseau> communiquant = GetCommuniquant();
    return communiquant && communiquant->EstConnecte();
}

Ref<IResultat> TInterlocuteurReseau::ExecuterSynchrone(TOrdreReseau& AOrdre, Integer AOptions) {
    if (!EstConnecte())
        return Creer<TErreur>(RS_ConnexionClose);
    // The link is looked up for each order, so a descendant with several may change from one order
    // to the next.
    return GetCommuniquant()->EnvoyerOrdreReseauSynchrone(GetDestinataire(), AOrdre, AOptions);
}

Ref<IResultat> TInterlocuteurReseau::ExecuterAsynchrone(TOrdreReseau& AOrdre, Integer AOptions) {
    if (!EstConnecte())
        return Creer<TErreur>(RS_ConnexionClose);
    return GetCommuniquant()->EnvoyerOrdreReseauAsynchrone(GetDestinataire(), AOrdre, AOptions);
}

namespace {

// Asynchronous by default: an order given no behaviour of its own goes to the client without
// waiting for the answer.
class TInterlocuteurClientUnique : public TInterlocuteurReseau {
public:
    TInterlocuteurClientUnique(Integer AGenre, Ref<ICommuniquantReseau> ACommuniquant, Integer AIdentConnexion)
        : TInterlocuteurReseau(AGenre, TComportementAsynchrone),
          FCommuniquant(std::move(ACommuniquant)),
          FIdentConnexion(AIdentConnexion) {}

    Ref<ICommuniquantReseau> GetCommuniquant() const override { return FCommuniquant; }

protected:
    TypeInfosEchange GetDestinataire() const override { return {FIdentConnexion, GE_Unique}; }

private:
    const Ref<ICommuniquantReseau> FCommuniquant;
    const Integer FIdentConnexion;
};

}  // namespace

Ref<IInterlocuteur> CreerInterlocuteurClientUnique(Integer AGenre, Ref<ICommuniquantReseau> ACommuniquant,
                                                   Integer AIdentConnexion) {
    return Creer<TInterlocuteurClientUnique>(AGenre, std::move(ACommuniquant), AIdentConnexion);
}
