#include "netbase/engine/NetBaseTrans.h"

#include "netbase/engine/ErreursNetBase.h"
#include "netbase/engine/InfosRollbackParametresBase.h"
#include "netbase/engine/NetDonneeParametresBase.h"
#include "netbase/file/FichierNetBase.h"

TEXTE_TRADUISIBLE(NetBaseTrans, EcritureCommande, u"EExceptionEcritureCommande");
TEXTE_TRADUISIBLE(NetBaseTrans, ExceptionInattendue, u"Exception inattendue sur CommitCommandes");
TEXTE_TRADUISIBLE(NetBaseTrans, EcritureArticle, u"Erreur écriture article mode client/serveur");
TEXTE_TRADUISIBLE(NetBaseTrans, Reconnexion, u"TentativeReconnexion en échec");

namespace {

[[noreturn]] void ArreterServeur(const TexteTraduisible& ARaison) {
    Ref<IResultat> erreur = CreerErreur(ARaison);
    erreur->AjouterResultat(ResultatExceptionCourante());
    throw EExceptionArretServeurNecessaire(erreur);
}

}  // namespace

Ref<ITransactionBase> TNetBaseTrans::CreerTransaction(bool ALocale) {
    Ref<TNetTransaction> transaction = Creer<TNetTransaction>(*this, ALocale, BaseXi());
    if (TNetDonneeParametresBase::De(*this))
        transaction->AjouterInfosSupplementaires(std::make_unique<TInfosRollbackParametresBase>(*this));
    transaction->Debuter();
    return transaction;
}

void TNetBaseTrans::SetTransactionCourante(const Ref<ITransactionBase>& ATransaction) {
    FTransactionCourante = ATransaction.Comme<ITransactionNetBase>();
}

void TNetBaseTrans::CommitCommandes(const TableauCommandes& ACommandes, bool AReconnexion, bool AForcerEcriture) {
    if (ACommandes.empty() || !(GetEcritureCommandes() || AForcerEcriture))
        return;
    try {
        JournaliserErreurBase(GetFichier().EcrireCommandes(ACommandes));
    } catch (const EExceptionEcritureFichier& e) {
        Chaine article = RS_EcritureArticle;
        JournaliserAnomalieBase(e.GetResultat() ? e.Message() : article, article);
        if (!AReconnexion)
            throw;
        ReprendreCommit(ACommandes, AForcerEcriture);
    } catch (const EExceptionEcritureCommande&) {
        ArreterServeur(RS_EcritureCommande);
    } catch (...) {
        ArreterServeur(RS_ExceptionInattendue);
    }
}

void TNetBaseTrans::ReprendreCommit(const TableauCommandes& ACommandes, bool AForcerEcriture) {
    try {
        GetFichier().VerifierOuverture(true);
        CommitCommandes(ACommandes, false, AForcerEcriture);
    } catch (...) {
        ArreterServeur(RS_Reconnexion);
    }
}

bool TNetBaseTrans::ExecutionLocale() const {
    return TNetBase::ExecutionLocale() || (FTransactionCourante && FTransactionCourante->EstLocale());
}

void TNetBaseTrans::FinModification() {
    AnnulerTransactions();
    TNetBase::FinModification();
}

void TNetBaseTrans::AnnulerTransactions() {
    while (Ref<ITransactionBase> transaction = GetTransactionCourante())
        transaction->Annuler();
}

void TNetBaseTrans::SetBaseXi(TBaseXi* ABaseXi) {
    bool attachee = !EstDansEtat(ENB_SansInstanciateur);
    if (attachee && GetBaseXi())
        GetBaseXi()->SetBaseTrans(nullptr);
    TNetBase::SetBaseXi(ABaseXi);
    if (attachee && ABaseXi)
        ABaseXi->SetBaseTrans(this);
}

Ref<IResultat> TNetBaseTrans::AvantLecture() {
    BaseXi().Publisher().ViderAbonnes();
    return nullptr;
}

void TNetBaseTrans::AvantDestruction() {
    AnnulerTransactions();
    TNetBase::AvantDestruction();
}
