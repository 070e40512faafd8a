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

TServicesBaseTransactionnel::TBilanTableau::TBilanTableau(const TXiClientServeur_& ATable, OperationTableau AOperation,
                                                          TypeOptionOperationTableau AOption, ErreursDeTableau AErreurs)
    : FBilan(AOperation(false)), FOption(AOption), FErreurs(AErreurs) {
    FBilan->SetTableArticles(ATable);
}

void TServicesBaseTransactionnel::TBilanTableau::AjouterAction(Cardinal ANumero,
                                                               const std::function<Ref<IResultat>()>& AAction) {
    Ref<IResultat> resultat;
    try {
        resultat = AAction();
    } catch (const Exception& erreur) {
        if (FErreurs == RefusSeuls && !dynamic_cast<const EResultat*>(&erreur))
            throw;
        FBilan->AjouterException(erreur, ANumero, FOption);
        return;
    }
    FBilan->AjouterResultatElement(resultat, ANumero, FOption);
}
