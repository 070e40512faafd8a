#pragma once
// The places of the weekly grid where a new teacher or a new class is unavailable, or wishes to be free.
#include "foundation/containers/EnsembleTrie.h"
#include "objects/parameters/ParametresBaseSy.h"
#include "objects/values/Type_GenreRessource.h"

// A parameter that holds places. The same places again are a change.
class ReglagePlaces final : public Reglage_ {
public:
    ReglagePlaces(TParametresBaseSy& ABloc, Integer ANumero, const char* AColonne)
        : Reglage_(ABloc, ANumero, AColonne, {.SansComparer = true}) {}

    const TypeEnsembleInteger& Get() const { return FPlaces; }
    ReglagePlaces& operator=(TypeEnsembleInteger APlaces);

private:
    void Initialiser() override { FPlaces.Init(); }
    void Affecter(const TDictionnaireParametres& AParametres) override;

    TypeEnsembleInteger FPlaces;
};

class TParametresIndispoParDefaut : public TParametresBaseSy {
    CLASSE(TParametresIndispoParDefaut, TParametresBaseSy)
public:
    ReglagePlaces EnseignantIndispo{*this, 0, "ENSEIGNANT_INDISPO"};
    ReglagePlaces EnseignantVoeu{*this, 1, "ENSEIGNANT_VOEU"};
    ReglagePlaces PromotionIndispo{*this, 2, "PROMOTION_INDISPO"};
    ReglagePlaces PromotionVoeu{*this, 3, "PROMOTION_VOEU"};

    // Empty for what is neither a teacher nor a class.
    TypeEnsembleInteger IndisponibilitesParDefaut(TypeGenreRessource AGenre) const;
    TypeEnsembleInteger VoeuxParDefaut(TypeGenreRessource AGenre) const;
};
