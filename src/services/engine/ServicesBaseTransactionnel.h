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

    // What actions on the articles of a table answer or raise, gathered as the option says.
    class TBilanTableau {
    public:
        TBilanTableau(const TXiClientServeur_& ATable, OperationTableau AOperation, TypeOptionOperationTableau AOption,
                      ErreursDeTableau AErreurs = ToutesLesErreurs);

        // The action answers nothing or a result.
        template <class F>
        void Ajouter(Cardinal ANumero, F AAction) {
            AjouterAction(ANumero, AvecResultat(AAction));
        }
        Ref<IResultat> Resultat() const { return FBilan->GetResultatFinal(FOption); }

    private:
        void AjouterAction(Cardinal ANumero, const std::function<Ref<IResultat>()>& AAction);

        const Ref<IEditionResultatOperationTableau> FBilan;
        const TypeOptionOperationTableau FOption;
        const ErreursDeTableau FErreurs;
    };

    // Runs an action on each article. What it has done before a failure stays, unless the whole runs in a transaction.
    template <class F>
    static Ref<IResultat> SurTableau(const TXiClientServeur_& ATable, OperationTableau AOperation,
                                     std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption, F AAction,
                                     ErreursDeTableau AErreurs = ToutesLesErreurs) {
        TBilanTableau bilan(ATable, AOperation, AOption, AErreurs);
        for (Cardinal numero : ANumeros)
            bilan.Ajouter(numero, [&] { return AAction(numero); });
        return bilan.Resultat();
    }
    // An action (ANumero, ACree) for an array each of whose articles makes another: the numbers made are noted in order.
    template <class F>
    static auto EnNotant(TableauCardinal& ACrees, F ACreer) {
        ACrees.clear();
        return [&ACrees, ACreer](Cardinal ANumero) {
            Cardinal cree = 0;
            ACreer(ANumero, cree);
            ACrees.push_back(cree);
        };
    }
    // In one transaction when the first failure is to cancel all.
    template <class F>
    Ref<IResultat> SurTableauEnTransaction(const TXiClientServeur_& ATable, OperationTableau AOperation,
                                           std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption,
                                           F AAction, ErreursDeTableau AErreurs = ToutesLesErreurs) {
        auto tous = [&] { return SurTableau(ATable, AOperation, ANumeros, AOption, AAction, AErreurs); };
        return AOption == OOT_AnnulerSiErreur ? EnTransaction(tous) : tous();
    }
};
