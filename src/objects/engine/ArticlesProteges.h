#pragma once
// The preset articles of a table, which its EstModifiable and EstSupprimable keep from being changed. Whoever makes the
// initial articles names them after each loading; they are forgotten when the table is emptied.
#include "foundation/containers/EnsembleTrie.h"
#include "objects/engine/HookXi.h"

class TArticlesProteges final : THookXi {
public:
    explicit TArticlesProteges(TXi_& AXi) : THookXi(AXi) {}

    bool Ajouter(Cardinal ANumero) { return FNumeros.Add(ANumero); }  // false when it is there already
    bool Contient(Cardinal ANumero) const { return FNumeros.Contains(ANumero); }
    void Vider() { FNumeros.Init(); }

private:
    void AvantVider() override { Vider(); }

    TypeEnsembleCardinal FNumeros;
};
