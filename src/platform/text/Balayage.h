#pragma once
// A look at every character of a long text, for what is nearly never there.
#include "platform/Types.h"

// It goes a block at a time, which the compiler makes a few vector instructions of when the test is mere arithmetic.
bool UnCaractereEst(const auto& ATexte, auto ATest) {
    constexpr std::size_t tailleBloc = 16;
    std::span reste(ATexte);
    for (; reste.size() >= tailleBloc; reste = reste.subspan(tailleBloc)) {
        Word trouves = 0;
        for (std::size_t i = 0; i < tailleBloc; ++i)
            trouves += ATest(reste[i]);
        if (trouves)
            return true;
    }
    return std::ranges::any_of(reste, ATest);
}
