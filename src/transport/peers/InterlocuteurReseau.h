#pragma once
// A peer at the other end of a link. While that is closed, an order is answered by an error, and not sent.
#include "transport/peers/Interlocuteur.h"

class TInterlocuteurReseau
    : public Implemente<TInterlocuteur, IInterlocuteurReseau, IComportementSynchrone, IComportementAsynchrone> {
public:
    using Implemente::Implemente;

    bool EstConnecte() const override;
    Ref<IResultat> ExecuterSynchrone(TOrdreReseau& AOrdre, Integer AOptions) override;
    Ref<IResultat> ExecuterAsynchrone(TOrdreReseau& AOrdre, Integer AOptions) override;

protected:
    virtual TypeInfosEchange GetDestinataire() const = 0;
};

// One client, as a program that listens sees it. The link may be empty.
Ref<IInterlocuteur> CreerInterlocuteurClientUnique(Integer AGenre, Ref<ICommuniquantReseau> ACommuniquant,
                                                   Integer AIdentConnexion);
