#pragma once
// What the walkers stand on. A walker (Parcourir…) makes each of some articles of the program's planning the current one
// of its table, and calls back:
//
//     ParcourirComposantes(false, [&] { return XiSy<TXiRessource>().Courant.Contenu.EstPublie; });
//
// The callback answers true to stop, and the walker answers whether it was stopped. The numbers are gathered first, so
// a callback may change the tables or walk in its turn. The current articles are back in the end, also when it raises.
#include "objects/engine/TableXi.h"
#include "rules/RequetesXi.h"

using TypeRappel = std::function<bool()>;

// Over those of the numbers whose article exists, and passes the filter, when its turn comes.
template <class Table>
bool ParcourirNumeros(Table& AXi, const auto& ANumeros, auto AFiltre, auto&& ARappel) {
    TGardeCourant garde(AXi.Courant);
    for (Cardinal numero : ANumeros) {
        const auto* article = AXi.GetArticle(numero);
        if (article && AFiltre(*article) && AXi.Courant.Acceder(numero) && ARappel())
            return true;
    }
    return false;
}

template <class Table>
bool ParcourirNumeros(Table& AXi, const auto& ANumeros, auto&& ARappel) {
    return ParcourirNumeros(
        AXi, ANumeros, [](const auto&) { return true; }, ARappel);
}

// Over the articles that have the key's first ANombre fields, in the order of the index.
template <class Table, class T>
bool ParcourirCle(Table& AXi, const TIndexComparaison<T>& AIndex, const std::type_identity_t<T>& ACle, Cardinal ANombre,
                  auto&& ARappel) {
    auto aEncoreLaCle = [&](const T& ARecord) { return !AIndex.Champs().Comparer(&ARecord, &ACle, ANombre); };
    return ParcourirNumeros(AXi, AIndex.ListeNumeros(ACle, ANombre), aEncoreLaCle, ARappel);
}

// Calls back with that article current; false when it doesn't exist.
template <class Table>
bool Visiter(Table& AXi, Cardinal ANumero, auto&& ARappel) {
    TGardeCourant garde(AXi.Courant);
    return AXi.Courant.Acceder(ANumero) && ARappel();
}

// Makes the article current; when it doesn't exist, the current one stays.
template <class Table>
bool AccederSiExiste(Table& AXi, Cardinal ANumero) {
    return AXi.Existe(ANumero) && AXi.Courant.Acceder(ANumero);
}
