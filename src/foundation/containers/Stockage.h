#pragma once
// Numbers given back in the order in which they came, or the last one first.
#include <deque>

#include "platform/Types.h"

class TStockage {
public:
    // FILO: first in, last out.
    explicit TStockage(bool FILO) : FFILO(FILO) {}

    void Add(Integer AValeur) { FValeurs.push_back(AValeur); }
    void Add(const TStockage& AStockage);
    // 0 when there is none.
    Integer Extraire();

    bool Encore() const { return !FValeurs.empty(); }
    Cardinal Len() const { return Cardinal(FValeurs.size()); }
    void Vider() { FValeurs.clear(); }

private:
    std::deque<Integer> FValeurs;
    bool FFILO;
};

class TPile : public TStockage {
public:
    TPile() : TStockage(true) {}
};
