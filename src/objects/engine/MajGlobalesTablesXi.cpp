/*
 * Hands each change of a base to every registered setter, in order of registration; a setter
 * writes nothing for numbers that aren't its own.
 */
#include "objects/engine/MajGlobalesTablesXi.h"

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
