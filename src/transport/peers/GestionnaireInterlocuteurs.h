/*
 * Maps channel kinds to peers and shares their ownership: a registered peer lives at least until
 * Vider or the end of the manager.
 */
#pragma once
#include <map>

#include "transport/peers/I_GestionnaireInterlocuteurs.h"

class TGestionnaireInterlocuteurs : public Implemente<TObjetInterfacable, IGestionnaireInterlocuteurs> {
public:
    void Enregistrer(std::initializer_list<Integer> AGenres, const Ref<IInterlocuteur>& AInterlocuteur) override;
    Ref<IInterlocuteur> GetInterlocuteur(Integer AGenre) const override;
    void Vider() override { FInterlocuteurs.clear(); }

private:
    std::map<Integer, Ref<IInterlocuteur>> FInterlocuteurs;
};
