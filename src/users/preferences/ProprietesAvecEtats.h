#pragma once
// A bag of free-form settings, such as the ranks and widths of one list's columns, kept as a document of its own. It
// notes when one of its direct entries comes, goes or is replaced; what changes deeper isn't seen.
#include "serialisation/options/SauvegardeurProprietes.h"
#include "users/preferences/FluxPreferences.h"

class TProprietesAvecEtats : public TProprietes, public TPreferences {
public:
    // Brings what has just been read up to date.
    using TypeRetouche = void (*)(TProprietes& AProprietes);
    explicit TProprietesAvecEtats(TPreferences* AProprietaire = nullptr, TypeRetouche ARetouche = nullptr)
        : TPreferences(AProprietaire), FRetouche(ARetouche) {}

    bool SontModifies() const override { return NbChangements() != FChangementsVus || TPreferences::SontModifies(); }
    void SetSontModifies(bool AModifies) override;
    void Reset() { SetSontModifies(false); }

    void Lire(TFlux& AFlux);
    void Ecrire(TFlux& AFlux) const;
    void Serialiser(TFluxPreferences& AFlux);

private:
    const TypeRetouche FRetouche;
    Cardinal FChangementsVus = 0;
};

// Ranks and widths were once kept as Cardinals.
void MigrerRangsEtLargeurs(TProprietes& AProprietes);
