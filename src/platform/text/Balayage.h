#pragma once
// A look at every character of a long text, for what is nearly never there.
#include "platform/Types.h"

// It goes a block at a time, which the compiler makes a few vector instructions of when the test is mere arithmetic.
bool UnCaractereEst(VueChaine ATexte, auto ATest) {
    constexpr std::size_t tailleBloc = 16;
    for (; ATexte.size() >= tailleBloc; ATexte.remove_prefix(tailleBloc)) {
        Word trouves = 0;
        for (std::size_t i = 0; i < tailleBloc; ++i)
            trouves += ATest(ATexte[i]);
        if (trouves)
            return true;
    }
    return std::ranges::any_of(ATexte, ATest);
}
