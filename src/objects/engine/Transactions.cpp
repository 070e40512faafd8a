/*
 * Ends a transaction according to its outcome: a failed result or an exception cancels it,
 * anything else validates it, a null result included.
 */
#include "objects/engine/Transactions.h"

#include "objects/engine/BaseXi.h"

void TerminerTransaction(const Ref<ITransactionBase>& ATransaction, const Ref<IResultat>& AResultat) {
    if (!ATransaction)
        return;
    if (AResultat && AResultat->EstEchec())
        ATransaction->Annuler();
    else
        ATransaction->Valider();
}

Ref<IResultat> ExecuterEnTransaction(TBaseXi& ABase, const std::function<Ref<IResultat>()>& AAction) {
    Ref<ITransactionBase> transaction = ABase.DebuterTransaction(false);
    Ref<IResultat> resultat;
    try {
        resultat = AAction();
    } catch (...) {
        // Cancels before passing the exception on, since TerminerTransaction is not reached on
        // this path.
        transaction->Annuler();
        throw;
    }
    TerminerTransaction(transaction, resultat);
    return resultat;
}
