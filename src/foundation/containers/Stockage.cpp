#include "foundation/containers/Stockage.h"

void TStockage::Add(const TStockage& AStockage) {
    // By count, since it may be this one.
    for (std::size_t i = 0, nombre = AStockage.FValeurs.size(); i < nombre; ++i)
        FValeurs.push_back(Integer(AStockage.FValeurs[i]));
}

Integer TStockage::Extraire() {
    if (FValeurs.empty())
        return 0;
    Integer valeur = FFILO ? FValeurs.back() : FValeurs.front();
    if (FFILO)
        FValeurs.pop_back();
    else
        FValeurs.pop_front();
    return valeur;
}
