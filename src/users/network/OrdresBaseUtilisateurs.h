#pragma once
// The fetch of the user base from the server side:
//
//     auto commande = Creer<TCommandeRecupererBaseUtilisateurs>(false);
//     if (!commande->Executer(TComportementSynchrone))
//         commande->IntegrerBaseRecue();
#include "transport/orders/CommandeReseau.h"

class TCommandeReseauBaseUtilisateurs : public TCommandeReseau {
    CLASSE(TCommandeReseauBaseUtilisateurs, TCommandeReseau)
public:
    using TCommandeReseau::TCommandeReseau;
};

class TCommandeRecupererBaseUtilisateurs : public TCommandeReseauBaseUtilisateurs {
    CLASSE(TCommandeRecupererBaseUtilisateurs, TCommandeReseauBaseUtilisateurs)
public:
    // As it is received.
    TCommandeRecupererBaseUtilisateurs();
    // The server profiles alone, which is all that is given before a login, replace the base here. The whole base is
    // synchronised into it.
    explicit TCommandeRecupererBaseUtilisateurs(bool AProfilsSeuls);

    // Raises when the base can't be read.
    void IntegrerBaseRecue();
    Ref<IResultat> TraiterReponse() override;

    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    Ref<IResultat> Traiter() override;

private:
    Boolean FProfilsSeuls = false;
    TFluxMemoire FFlux;
};
