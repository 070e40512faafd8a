#pragma once
// Classes, the parts (TDs and options) into which they are divided, and the groups that hold either.
#include "rules/RequetesXi.h"

class TRequetesClasses : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    TypeEnsembleCardinal ListePartiesDeLaClasse(Cardinal AClasse) const;
    TypeEnsembleCardinal ListeGroupesDeLaRessource(Cardinal ARessource) const;
    bool ExistePartieNommee(VueChaine ANom, Cardinal APartition) const;  // case counts
    // Whatever is no part answers itself, a teacher too.
    Cardinal ClasseDeLaRessource(Cardinal ARessource) const;
};
