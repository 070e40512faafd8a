#include "services/engine/ServicesBaseTransactionnel.h"

#include "interfaces/results/ResultatBase.h"
#include "objects/engine/BaseXi.h"

namespace {

[[noreturn]] void RefuserArticleParDefaut(const TXiClientServeur_& ATable) {
    const IPersistanceXi* persistance = ATable.GetPersistance();
    Refuser<TResultatBaseArticleParDefaut>(persistance ? persistance->NomPersistance() : Chaine());
}

}  // namespace

Ref<ITransactionBase> TServicesBaseTransactionnel::DebuterTransaction(bool ASimulation) {
    return BaseXi().DebuterTransaction(ASimulation);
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

void TServicesBaseTransactionnel::SupprimerTous(TXiClientServeur_& ATable, const TableauCardinal& ANumeros) {
    for (Cardinal numero : ANumeros)
        ATable.Supprimer(numero);
}

Ref<IResultat> TServicesBaseTransactionnel::ParcourirTableau(const TXiClientServeur_& ATable,
                                                             OperationTableau AOperation,
                                                             std::span<const Cardinal> ANumeros,
                                                             TypeOptionOperationTableau AOption,
                                                             const ActionArticle& AAction, ErreursDeTableau AErreurs) {
    Ref<IEditionResultatOperationTableau> bilan = AOperation(false);
    bilan->SetTableArticles(ATable);
    for (Cardinal numero : ANumeros) {
        Ref<IResultat> resultat;
        try {
            resultat = AAction(numero);
        } catch (const Exception& erreur) {
            if (AErreurs == RefusSeuls && !dynamic_cast<const EResultat*>(&erreur))
                throw;
            bilan->AjouterException(erreur, numero, AOption);
            continue;
        }
        bilan->AjouterResultatElement(resultat, numero, AOption);
    }
    return bilan->GetResultatFinal(AOption);
}
