#pragma once
// A planning: the product's tables and parameter blocks, made by CreerUnique<TBaseXiSy>(). The tables start empty, and
// the blocks need InitialiserParametres unless they are read from a file.
//
// This header includes none of them. Include the one that is needed, and ask for it once, outside loops:
//
//     const TXiCours& cours = base.Xi<TXiCours>();
//     const TParametresTemps& temps = base.Parametres<TParametresTemps>();
#include "objects/engine/BaseXi.h"

class TFactoryTypeSemaineEtPlace;

class TBaseXiSy : public TBaseXi {
public:
    ~TBaseXiSy() override;

    void InitialiserParametres() override;

    // Makes moments of this planning's year.
    const TFactoryTypeSemaineEtPlace& FactorySemaineEtPlace() const { return *FFactorySemaineEtPlace; }

protected:
    explicit TBaseXiSy(Integer ANumeroBase = 0);

    void CreerParametres() override;
    void CreerTables() override;
    void DeclarerTablesParGenre() override;

private:
    std::unique_ptr<TFactoryTypeSemaineEtPlace> FFactorySemaineEtPlace;
};
