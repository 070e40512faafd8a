#pragma once
// The network base of a planning: its parameter blocks, then its tables in the order of a base file. Each table is one
// file of the folders beside this one, which forms/NetTable.h tells how to read.
#include "netbase/engine/NetBaseTrans.h"
#include "objects/tables/BaseXiSy.h"

class TNetBaseSy : public TNetBaseTrans {
public:
    using TNetBaseTrans::TNetBaseTrans;

    TBaseXiSy& BaseXiSy() const { return static_cast<TBaseXiSy&>(BaseXi()); }
    // Raises EInvalidCast for a base that is no planning.
    void SetBaseXi(TBaseXi* ABaseXi) override;
    // Raises EExceptionLectureFichier for a received planning that is older than 10.0.0.
    void PreparerChargement() override;

    // That of its file, without folder and extension; for the copy of a save-as, that of its source.
    Chaine NomBaseOriginal() const;

protected:
    void InstancierParametres() override;
    void InstancierNetTables() override;
    std::unique_ptr<TNetBase> CreerMemeClasse(const TypeCreationNetBase& ACreation) const override;

    void ApresConstruction() override;

private:
    void SurEvenement(TNetBase& ANetBase, TypeEvenementNetBase AEvenement);
};

// The base number 0 of the program. Raises when there is none, or when it is no planning.
TNetBaseSy& GetNetBaseSy();
