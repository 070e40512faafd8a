#pragma once
// The articles of one table that a user has extracted, to work on them alone. They are stored by their idents.
#include "foundation/containers/EnsembleTrie.h"
#include "objects/engine/XiClientServeur.h"
#include "users/preferences/FluxPreferences.h"

class TExtractionElements : public TPreferences {
public:
    explicit TExtractionElements(const TXiClientServeur_& ATableXi) : FTableXi(ATableXi) {}

    // Numbers that name no article are ignored.
    void ExtraireElementNumero(Cardinal ANumero, bool AExtrait);
    void ExtraireListeElements(const TableauCardinal& ANumeros, bool AExtrait);
    void ExtraireTousLesElements(bool AExtrait);

    bool LElementNumeroEstExtrait(Cardinal ANumero) const { return FElementsExtraits.Contains(ANumero); }
    Integer NombreElementsExtraits() const { return FElementsExtraits.Count(); }
    const TypeEnsembleCardinal& ListeElementsExtraits() const { return FElementsExtraits; }

    void Serialiser(TFluxPreferences& AFlux);

protected:
    virtual void ExtraireElement(Cardinal ANumero, bool AExtrait);

    const TXiClientServeur_& FTableXi;

private:
    TypeEnsembleCardinal FElementsExtraits;
};

// A parent course and its children come and go together.
class TExtractionCours : public TExtractionElements {
public:
    explicit TExtractionCours(const TBaseXi& ABase);

protected:
    void ExtraireElement(Cardinal ANumero, bool AExtrait) override;
};

// Only the room requests that one user has made.
class TExtractionMesDemandes : public TExtractionElements {
public:
    TExtractionMesDemandes(const TBaseXi& ABase, Cardinal ANumeroCopieUtilisateurConnecte);

protected:
    void ExtraireElement(Cardinal ANumero, bool AExtrait) override;

private:
    const Cardinal FNumeroCopieUtilisateurConnecte;
};
