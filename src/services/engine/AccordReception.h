#pragma once
// Nobody agrees to receive what can't reach them.
#include "interfaces/results/ResultatBaseSy.h"

// Puts an agreement into a field. Without the address or the number that it takes, the refusal is answered, not raised.
template <class Refus, class X, class Record>
Ref<IResultat> ModifierAccord(X& AXi, Cardinal ANumero, Boolean Record::*AChamp, Boolean AAccord,
                              const Chaine& ADestination) {
    Record personne = AXi.GetArticleOuErreur(ANumero);
    if (personne.*AChamp == AAccord)
        return nullptr;
    if (AAccord && ADestination.empty())
        return Creer<Refus>();
    personne.*AChamp = AAccord;
    AXi.Modifier(ANumero, personne);
    return nullptr;
}
