#pragma once
// What a user's new courses start with.
#include "objects/engine/BaseXi.h"
#include "users/preferences/FluxPreferences.h"

// An article of a table. One that doesn't exist, or no longer does, stands for the table's default.
class PreferenceArticle {
public:
    PreferenceArticle(TPreferences& AGroupe, const TXiClientServeur_& ATable, const Cardinal& ANumeroParDefaut)
        : FTable(ATable), FNumeroParDefaut(ANumeroParDefaut), FNumero(AGroupe, ANumeroParDefaut) {}

    Cardinal Get() const { return Existant(FNumero); }
    operator Cardinal() const { return Get(); }
    PreferenceArticle& operator=(Cardinal ANumero);

    void Serialiser(TFluxPreferences& AFlux);

private:
    Cardinal Existant(Cardinal ANumero) const { return FTable.Existe(ANumero) ? ANumero : FNumeroParDefaut; }

    const TXiClientServeur_& FTable;
    const Cardinal& FNumeroParDefaut;
    Preference<Cardinal> FNumero;
};

struct TParametresUtilisateurCreationCours : TPreferences {
    TParametresUtilisateurCreationCours(TPreferences* AProprietaire, const TBaseXi& ABase);

    PreferenceArticle NumeroTypologie;
    PreferenceArticle NumeroPonderation;

    void Serialiser(TFluxPreferences& AFlux) { AFlux(NumeroTypologie, NumeroPonderation); }
};
