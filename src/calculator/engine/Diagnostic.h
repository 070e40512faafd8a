#pragma once
// What the rules have against a course at one place.
#include "calculator/Type_Diagnostic.h"
#include "calculator/engine/Contexte.h"

class TContrainte;

struct TypeElementDiagnostic {
    const TContrainte* Contrainte = nullptr;  // none for a place outside the grid
    TypeDiagnostic Symptome = DAucune;
    TypeDomaine Domaine;
};

// One serves for all places in turn.
class TDiagnosticPlace {
public:
    // From the least to the most serious. The last one can't be overridden, even by a user.
    enum TypeCategorie : Byte { cContraintes, cRessources, cFerie, cBloquant };

    // Only a user may move what is always placed.
    explicit TDiagnosticPlace(bool APourPlacementManuel) {
        if (APourPlacementManuel)
            FSymptomes[cBloquant] += DOccupeVerrouilleSouple;
    }

    void Clear() {
        FElements.clear();
        FDomaines = {};
    }
    void Ajouter(const TContrainte* AContrainte, TypeDiagnostic ASymptome, TypeDomaine ADomaine);

    const std::vector<TypeElementDiagnostic>& TousElements() const { return FElements; }
    // A week may be in several categories.
    TypeDomaine DomaineDeCategorie(TypeCategorie ACategorie) const { return FDomaines[ACategorie]; }
    TypeDomaine DomaineProbleme() const {
        return FDomaines[cContraintes] + FDomaines[cRessources] + FDomaines[cFerie] + FDomaines[cBloquant];
    }
    bool PlacePossible() const { return DomaineProbleme().EstVide(); }

private:
    std::vector<TypeElementDiagnostic> FElements;
    std::array<TypeDomaine, 4> FDomaines;
    std::array<TypeDiagnostics, 4> FSymptomes = {DiagnosticsToleres,
                                                 DiagnosticsBloquants,
                                                 DiagnosticsFeries,
                                                 {DOccupeVerrouille, DOccupeProtege, DGroupeSature}};
};
