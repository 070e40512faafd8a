#pragma once
// The colour that several classes and parts show together.
#include "foundation/values/TypesGraphiques.h"
#include "objects/values/Type_RessourceEx.h"
#include "rules/RequetesXi.h"

class TRequetesRessourcesEleves : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    // The one that they share, or grey. A class or a part among them sees only itself, a student only their own.
    TColor CouleurRessources(TypeEnsembleCardinal ARessources, TypeRessourceEx ASpectateur) const;
};
