#pragma once
// A service that changes its base: transactions, the checks before a change, and operations on arrays of articles.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/engine/I_TransactionBase.h"
#include "services/engine/ServicesBase.h"

class TXiClientServeur_;

class TServicesBaseTransactionnel : public TServicesBase {
public:
    using TServicesBase::TServicesBase;

protected:
    // Runs an action that answers nothing or a result. An exception or a failure leaves nothing of its changes.
    template <class F>
    auto EnTransaction(F AAction) {
        if constexpr (std::is_void_v<decltype(AAction())>)
            ExecuterEnTransaction(AvecResultat(AAction));
        else
            return ExecuterEnTransaction(AAction);
    }
    // The same in two steps. Ending none does nothing.
    Ref<ITransactionBase> DebuterTransaction(bool ASimulation = false);
    static void TerminerTransaction(const Ref<ITransactionBase>& ATransaction, const Ref<IResultat>& AResultat);

    // Both raise EExceptionArticleInexistant, or a TResultatBaseArticleParDefaut when the table says no.
    static void VerifierArticleModifiable(const TXiClientServeur_& ATable, Cardinal ANumero);
    static void VerifierArticleSupprimable(const TXiClientServeur_& ATable, Cardinal ANumero);

    // What an operation on an array is, which gives its result a class and a text.
    using OperationTableau = Ref<IEditionResultatOperationTableau> (*)(bool AAccepterArticlesInexistants);
    static constexpr OperationTableau Creation = CreerResultatCreationTableau;
    static constexpr OperationTableau Modification = CreerResultatModificationTableau;
    static constexpr OperationTableau Suppression = CreerResultatSuppressionTableau;

    // Runs an action on each article, and gathers what it answers or raises as the option says. What it has done before a
    // failure stays, unless the whole runs in a transaction.
    using ActionArticle = std::function<Ref<IResultat>(Cardinal ANumero)>;
    static Ref<IResultat> SurTableau(const TXiClientServeur_& ATable, OperationTableau AOperation,
                                     std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption,
                                     const ActionArticle& AAction);
    // In one transaction when the first failure is to cancel all.
    Ref<IResultat> SurTableauEnTransaction(const TXiClientServeur_& ATable, OperationTableau AOperation,
                                           std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption,
                                           const ActionArticle& AAction);

    // An action that answers nothing, as one that answers an empty result.
    template <class F>
    static auto AvecResultat(F& AAction) {
        return [&AAction](auto... AArguments) -> Ref<IResultat> {
            if constexpr (std::is_void_v<decltype(AAction(AArguments...))>) {
                AAction(AArguments...);
                return nullptr;
            } else {
                return AAction(AArguments...);
            }
        };
    }

private:
    Ref<IResultat> ExecuterEnTransaction(const std::function<Ref<IResultat>()>& AAction);
};
