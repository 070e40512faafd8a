#pragma once
// Several changes of a base that are made together, or not at all.
#include <functional>

#include "objects/engine/I_TransactionBase.h"
#include "serialisation/results/Resultat.h"

class TBaseXi;

// Cancels what a failure has changed. Ending none does nothing.
void TerminerTransaction(const Ref<ITransactionBase>& ATransaction, const Ref<IResultat>& AResultat);

// An action that answers nothing, as one that answers an empty result.
template <class F>
auto AvecResultat(F& AAction) {
    return [&AAction](auto... AArguments) -> Ref<IResultat> {
        if constexpr (std::is_void_v<decltype(AAction(AArguments...))>) {
            AAction(AArguments...);
            return nullptr;
        } else {
            return AAction(AArguments...);
        }
    };
}

Ref<IResultat> ExecuterEnTransaction(TBaseXi& ABase, const std::function<Ref<IResultat>()>& AAction);

// Runs an action that answers nothing or a result. An exception or a failure leaves nothing of its changes.
template <class F>
auto EnTransaction(TBaseXi& ABase, F AAction) {
    if constexpr (std::is_void_v<decltype(AAction())>)
        ExecuterEnTransaction(ABase, AvecResultat(AAction));
    else
        return ExecuterEnTransaction(ABase, AAction);
}
