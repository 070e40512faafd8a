#pragma once
// A service that changes its base: transactions, the checks before a change, and operations on arrays of articles.
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/engine/Transactions.h"
#include "services/engine/ServicesBase.h"

class TXiClientServeur_;

class TServicesBaseTransactionnel : public TServicesBase {
public:
    using TServicesBase::TServicesBase;

protected:
    // Runs an action that answers nothing or a result. An exception or a failure leaves nothing of its changes.
    template <class F>
    auto EnTransaction(F AAction) {
        return ::EnTransaction(BaseXi(), AAction);
    }
    // The same in two steps. Ending none does nothing.
    Ref<ITransactionBase> DebuterTransaction(bool ASimulation = false);
    static void TerminerTransaction(const Ref<ITransactionBase>& ATransaction, const Ref<IResultat>& AResultat) {
        ::TerminerTransaction(ATransaction, AResultat);
    }

    // Both raise EExceptionArticleInexistant, or a TResultatBaseArticleParDefaut when the table says no.
    static void VerifierArticleModifiable(const TXiClientServeur_& ATable, Cardinal ANumero);
    static void VerifierArticleSupprimable(const TXiClientServeur_& ATable, Cardinal ANumero);

    static void SupprimerTous(TXiClientServeur_& ATable, const TableauCardinal& ANumeros);

    // What an operation on an array is, which gives its result a class and a text.
    using OperationTableau = Ref<IEditionResultatOperationTableau> (*)(bool AAccepterArticlesInexistants);
    static constexpr OperationTableau Creation = CreerResultatCreationTableau;
    static constexpr OperationTableau Modification = CreerResultatModificationTableau;
    static constexpr OperationTableau Suppression = CreerResultatSuppressionTableau;

    // What an operation on an array gathers: any exception, or refusals alone, when all others end it.
    enum ErreursDeTableau { ToutesLesErreurs, RefusSeuls };

    // Runs an action, which answers nothing or a result, on each article, and gathers what it answers or raises as the
    // option says. What it has done before a failure stays, unless the whole runs in a transaction.
    template <class F>
    static Ref<IResultat> SurTableau(const TXiClientServeur_& ATable, OperationTableau AOperation,
                                     std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption, F AAction,
                                     ErreursDeTableau AErreurs = ToutesLesErreurs) {
        return ParcourirTableau(ATable, AOperation, ANumeros, AOption, AvecResultat(AAction), AErreurs);
    }
    // In one transaction when the first failure is to cancel all.
    template <class F>
    Ref<IResultat> SurTableauEnTransaction(const TXiClientServeur_& ATable, OperationTableau AOperation,
                                           std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption,
                                           F AAction, ErreursDeTableau AErreurs = ToutesLesErreurs) {
        auto tous = [&] { return SurTableau(ATable, AOperation, ANumeros, AOption, AAction, AErreurs); };
        return AOption == OOT_AnnulerSiErreur ? EnTransaction(tous) : tous();
    }

private:
    using ActionArticle = std::function<Ref<IResultat>(Cardinal ANumero)>;
    static Ref<IResultat> ParcourirTableau(const TXiClientServeur_& ATable, OperationTableau AOperation,
                                           std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption,
                                           const ActionArticle& AAction, ErreursDeTableau AErreurs);
};
