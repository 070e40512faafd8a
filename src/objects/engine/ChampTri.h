#pragma once
// Keeps in a field of each article its rank, from 1, in an order that only a comparison knows. An index on that field
// then lists the articles in that order, which may change as a whole:
//
//     TChampTri<TypeLigne> FTri{FTable, "ValeurTri", [this](auto& a, auto& b) { return ComparerLignes(a, b); }};
#include "objects/engine/TableXi.h"

class TChampTri_ {
public:
    // To be called when the articles or the order have changed.
    void Update();

protected:
    using Comparaison = TXi_::Comparaison;
    TChampTri_(TXi_& AXi, const char* AChamp, Comparaison AComparaison);

private:
    TXi_& FXi;
    const Cardinal FDecalage;
    const Comparaison FComparaison;
};

template <class T>
class TChampTri : public TChampTri_ {
public:
    TChampTri(TXi_& AXi, NomChampCardinal<T> AChamp,
              std::function<int(const T& AGauche, const T& ADroite)> AComparaison)
        : TChampTri_(AXi, AChamp.Nom,
                     [comparaison = std::move(AComparaison)](const void* AGauche, const void* ADroite) {
                         return comparaison(*static_cast<const T*>(AGauche), *static_cast<const T*>(ADroite));
                     }) {}
};
