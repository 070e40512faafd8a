#include "transport/connection/ParametresReseau.h"

void TMultiParametresReseau::DefinirJeuParametres(const Chaine& ANom, std::unique_ptr<TParametresReseau>&& AParam) {
    if (!ANom.empty())
        FJeuxParametresReseau.try_emplace(ANom, std::move(AParam));
}

TParametresReseau* TMultiParametresReseau::GetJeuParametres(VueChaine ANom) const {
    auto jeu = FJeuxParametresReseau.find(ANom);
    return jeu == FJeuxParametresReseau.end() ? nullptr : jeu->second.get();
}

void TMultiParametresReseau::SetNomJeuCourant(VueChaine ANom) {
    if (GetJeuParametres(ANom))
        FNomJeuCourant = ANom;
}

void TMultiParametresReseau::Synchroniser(VueChaine ANom) const {
    if (TParametresReseau* jeu = ANom.empty() ? Courants() : GetJeuParametres(ANom))
        jeu->Synchroniser();
}
