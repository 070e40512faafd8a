#include "foundation/messages/Patience.h"

#include "foundation/messages/ProgressionMuette.h"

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
