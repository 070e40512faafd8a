#include "services/engine/ServicesBaseTransactionnel.h"

#include "interfaces/results/ResultatBase.h"
#include "objects/engine/BaseXi.h"

namespace {

[[noreturn]] void RefuserArticleParDefaut(const TXiClientServeur_& ATable) {
    const IPersistanceXi* persistance = ATable.GetPersistance();
    Refuser<TResultatBaseArticleParDefaut>(persistance ? persistance->NomPersistance() : Chaine());
}

}  // namespace

Ref<IResultat> TServicesBaseTransactionnel::ExecuterEnTransaction(const std::function<Ref<IResultat>()>& AAction) {
    Ref<ITransactionBase> transaction = DebuterTransaction();
    Ref<IResultat> resultat;
    try {
        resultat = AAction();
    } catch (...) {
        transaction->Annuler();
        throw;
    }
    TerminerTransaction(transaction, resultat);
    return resultat;
}

Ref<ITransactionBase> TServicesBaseTransactionnel::DebuterTransaction(bool ASimulation) {
    return BaseXi().DebuterTransaction(ASimulation);
}

void TServicesBaseTransactionnel::TerminerTransaction(const Ref<ITransactionBase>& ATransaction,
                                                      const Ref<IResultat>& AResultat) {
    if (!ATransaction)
        return;
    if (AResultat && AResultat->EstEchec())
        ATransaction->Annuler();
    else
        ATransaction->Valider();
}

void TServicesBaseTransactionnel::VerifierArticleModifiable(const TXiClientServeur_& ATable, Cardinal ANumero) {
    ATable.VerifierExistence(ANumero);
    if (!ATable.EstModifiable(ANumero))
        RefuserArticleParDefaut(ATable);
}

void TServicesBaseTransactionnel::VerifierArticleSupprimable(const TXiClientServeur_& ATable, Cardinal ANumero) {
    ATable.VerifierExistence(ANumero);
    if (!ATable.EstSupprimable(ANumero))
        RefuserArticleParDefaut(ATable);
}

Ref<IResultat> TServicesBaseTransactionnel::SurTableau(const TXiClientServeur_& ATable, OperationTableau AOperation,
                                                       std::span<const Cardinal> ANumeros,
                                                       TypeOptionOperationTableau AOption,
                                                       const ActionArticle& AAction) {
    Ref<IEditionResultatOperationTableau> bilan = AOperation(false);
    bilan->SetTableArticles(ATable);
    for (Cardinal numero : ANumeros) {
        Ref<IResultat> resultat;
        try {
            resultat = AAction(numero);
        } catch (const Exception& erreur) {
            bilan->AjouterException(erreur, numero, AOption);
            continue;
        }
        bilan->AjouterResultatElement(resultat, numero, AOption);
    }
    return bilan->GetResultatFinal(AOption);
}

Ref<IResultat> TServicesBaseTransactionnel::SurTableauEnTransaction(const TXiClientServeur_& ATable,
                                                                    OperationTableau AOperation,
                                                                    std::span<const Cardinal> ANumeros,
                                                                    TypeOptionOperationTableau AOption,
                                                                    const ActionArticle& AAction) {
    auto tous = [&] { return SurTableau(ATable, AOperation, ANumeros, AOption, AAction); };
    return AOption == OOT_AnnulerSiErreur ? EnTransaction(tous) : tous();
}
