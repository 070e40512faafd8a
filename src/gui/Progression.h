#pragma once
// The waiting window of a long piece of work; the other windows are disabled meanwhile.
#include "foundation/messages/Patience.h"
#include "foundation/objects/ObjetInterfacable.h"

class TInstanciateurProgression : public Implemente<TObjetInterfacable, IInstanciateurProgression> {
public:
    Ref<IProgression> CreerProgression(VueChaine ATitre, Cardinal AOptions) override;
};
