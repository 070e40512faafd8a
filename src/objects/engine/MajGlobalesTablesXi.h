#pragma once
// Keeps the variables of the program that point at an object base, or at one of its tables, in step with the bases that
// open and close.
#include "objects/engine/BaseXi.h"

class TMajGlobalesTablesXi {
public:
    virtual ~TMajGlobalesTablesXi() = default;

    // The variable of one base; or arrays with a place for each number of a base, for the bases or one table of each.
    template <class T>
    void AjouterGlobaleBase(T*& AVariable, Cardinal ANumeroBase = 0) {
        FGlobales.push_back([&AVariable, ANumeroBase](Cardinal ANumero, TBaseXi* ABase) {
            if (ANumero == ANumeroBase)
                AVariable = dynamic_cast<T*>(ABase);
        });
    }
    void AjouterGlobalesBase(std::span<TBaseXi*> ATableau);
    template <class T>
    void AjouterGlobalesTable(std::span<T*> ATableau) {
        FGlobales.push_back([ATableau](Cardinal ANumeroBase, TBaseXi* ABase) {
            TXiClientServeur_* table = ABase ? ABase->GetTableFromType(Table<T>) : nullptr;
            if (ANumeroBase < ATableau.size())
                ATableau[ANumeroBase] = static_cast<T*>(table);
        });
    }

    // No base stands for one that goes away.
    void MettreAJour(Cardinal ANumeroBase, TBaseXi* ABase) const;

private:
    std::vector<std::function<void(Cardinal ANumeroBase, TBaseXi* ABase)>> FGlobales;
};
