#pragma once
// Indexes ignore case, and identifiers don't.
#include "objects/engine/TableXi.h"

// The first article with that key whose field holds exactly the key's text. An empty identifier is nobody's.
template <class Table, class T>
Cardinal ChercherTexteExact(const Table& AXi, const TIndexComparaison<T>& AIndex, const std::type_identity_t<T>& ACle,
                            Chaine T::*AChamp) {
    if ((ACle.*AChamp).empty())
        return 0;
    for (Cardinal numero : AIndex.ListeNumeros(ACle)) {
        if (AXi.GetArticle(numero)->*AChamp == ACle.*AChamp)
            return numero;
    }
    return 0;
}
