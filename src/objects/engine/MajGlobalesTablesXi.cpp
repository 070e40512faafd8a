#include "objects/engine/MajGlobalesTablesXi.h"

void TMajGlobalesTablesXi::AjouterGlobaleBase(TBaseXi*& AVariable, Cardinal ANumeroBase) {
    FGlobales.push_back([&AVariable, ANumeroBase](Cardinal ANumero, TBaseXi* ABase) {
        if (ANumero == ANumeroBase)
            AVariable = ABase;
    });
}

void TMajGlobalesTablesXi::AjouterGlobalesBase(std::span<TBaseXi*> ATableau) {
    FGlobales.push_back([ATableau](Cardinal ANumero, TBaseXi* ABase) {
        if (ANumero < ATableau.size())
            ATableau[ANumero] = ABase;
    });
}

void TMajGlobalesTablesXi::MettreAJour(Cardinal ANumeroBase, TBaseXi* ABase) const {
    for (const auto& globale : FGlobales)
        globale(ANumeroBase, ABase);
}
