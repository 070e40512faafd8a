#pragma once
// The waiting screen of a program without a screen. Whoever follows some work in another way overrides what they need of it.
#include "foundation/messages/I_Progression.h"
#include "foundation/objects/ObjetInterfacable.h"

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
