#include "foundation/messages/Patience.h"

#include "foundation/objects/ObjetInterfacable.h"

namespace {

class TProgressionMuette : public Implemente<TObjetInterfacable, IProgression> {
public:
    bool EstInterrompue() override { return false; }
    void SetTitre(VueChaine) override {}
    void SetTexteInfoProgression(VueChaine) override {}
    void SetValeur(Integer) override {}
    void SetValeurMin(Integer) override {}
    void SetValeurMax(Integer) override {}
    void Progresser(Integer) override {}
    void SetOptions(Cardinal) override {}
    void Afficher() override {}
    void Masquer() override {}
};

}  // namespace

Ref<IProgression> OuProgressionMuette(const Ref<IProgression>& AProgression) {
    if (AProgression)
        return AProgression;
    return Creer<TProgressionMuette>();
}

TPatience::TPatience(VueChaine ATitre, Cardinal AOptions) {
    Ref<IInstanciateurProgression> ecran = GetInstanciateurProgression();
    FProgression = OuProgressionMuette(ecran ? ecran->CreerProgression(ATitre, AOptions) : nullptr);
    FProgression->Afficher();
}

TPatience::~TPatience() {
    FProgression->Masquer();
}
