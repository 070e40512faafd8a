#pragma once
#include "transport/orders/CommandeReseau.h"

// Orders that travel together and are executed one after the other; an exception stops them. There may be thousands: the loop
// passes while they are read and prepared, which takes long, but nobody sees the planning between two of them. Its result
// gathers theirs, and never leaves the receiving side: the answer is empty.
class TCommandeReseauComposee : public TCommandeReseau {
    CLASSE(TCommandeReseauComposee, TCommandeReseau)
public:
    explicit TCommandeReseauComposee(Ref<IInterlocuteur> AInterlocuteur = nullptr)
        : TCommandeReseauComposee(false, std::move(AInterlocuteur)) {}
    TCommandeReseauComposee(bool AReponseAttendue, Ref<IInterlocuteur> AInterlocuteur)
        : TCommandeReseau(std::move(AInterlocuteur), AReponseAttendue) {}

    void Ajouter(Ref<TOrdreReseau> AOrdre) { FCommandes.push_back(std::move(AOrdre)); }

    void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void EcrireReponse(IFormatter&, const TFormatSerialisation&) override {}
    void LireReponse(IFormatter&, const TFormatSerialisation&) override {}

protected:
    Ref<IResultat> Traiter() override;

private:
    std::vector<Ref<TOrdreReseau>> FCommandes;
};
