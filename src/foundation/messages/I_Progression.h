#pragma once
// The waiting screen of a long piece of work: a gauge, a title and a text, where there is somebody to look at them.
#include "foundation/objects/Interface.h"

// Of the options, which are bits: nobody knows how long it takes, and the gauge only moves; the user may stop the work, which
// asks EstInterrompue now and then.
constexpr Cardinal ProgressionSansJauge = 2;
constexpr Cardinal ProgressionInterruptible = 0x100;

struct IProgression : virtual IInterface {
    static constexpr TGUID Id = "6690DAC9-3298-4B0B-85A8-3BD4688EC613"_guid;

    virtual bool EstInterrompue() = 0;
    virtual void SetTitre(VueChaine ATitre) = 0;
    virtual void SetTexteInfoProgression(VueChaine ATexte) = 0;
    virtual void SetValeur(Integer AValeur) = 0;
    virtual void SetValeurMin(Integer AValeur) = 0;
    virtual void SetValeurMax(Integer AValeur) = 0;
    virtual void Progresser(Integer APas) = 0;
    virtual Cardinal GetOptions() const { return 0; }
    virtual void SetOptions(Cardinal AOptions) = 0;
    virtual void Afficher() = 0;
    virtual void Masquer() = 0;
};
