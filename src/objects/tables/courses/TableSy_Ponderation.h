#pragma once
// The fractions by which the hours of a course count. 1/1 and 60/60 are two articles of one value.
#include "objects/engine/TableXi.h"

struct TypePonderation {
    Cardinal Ident = 0;
    Integer Numerateur = 0;
    Integer Denominateur = 0;
};
DECRIRE(TypePonderation, Ident, Numerateur, Denominateur)

// 0 without a denominator.
constexpr Double ValeurPonderation(const TypePonderation& APonderation) {
    return APonderation.Denominateur ? Double(APonderation.Numerateur) / APonderation.Denominateur : 0;
}

struct TXiPonderation : TXiClientServeur<TypePonderation> {
    Index ParDenominateurNumerateur{*this, {"Denominateur", "Numerateur"}, Unique};
    Index ParValeur{*this, ComparerValeurs};

    // 60/60, set when the initial articles are made.
    Cardinal NumeroPonderationUnite = 0;

    void ViderContenu(TypePonderation& ARecord) const override { ARecord = {.Numerateur = 1, .Denominateur = 1}; }
    bool EstModifiable(Cardinal ANumero) const override { return EstSupprimable(ANumero); }
    bool EstSupprimable(Cardinal ANumero) const override { return ANumero != NumeroPonderationUnite; }
    void Vider() override;

private:
    static int ComparerValeurs(const TypePonderation& AGauche, const TypePonderation& ADroite, Cardinal ANombre);
};
