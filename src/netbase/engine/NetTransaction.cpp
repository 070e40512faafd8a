#include "netbase/engine/NetTransaction.h"

#include "foundation/objects/Finalement.h"

namespace {

[[noreturn]] void ErreurImbrication() {
    throw Exception(u"GestionOubliFinTransaction");
}

}  // namespace

TNetTransaction::TNetTransaction(INetBaseTrans& ABase, bool ALocale, TBaseXi& ABaseXi)
    : FBase(&ABase),
      FParente(ABase.GetTransactionCourante().Exiger<ITransactionNetBase>()),
      FNiveau(FParente ? FParente->GetNiveau() + 1 : 0),
      FLocale(ALocale || (FParente && FParente->EstLocale())),
      FTransactionXi(ABaseXi) {}

void TNetTransaction::Debuter() {
    FBase->SetTransactionCourante(this);
    if (FLocale)
        FBase->EntrerModeLocal();
    try {
        Notifier(evtTransactionDebut);
    } catch (...) {
        Annuler();  // nobody else will have it
        throw;
    }
}

void TNetTransaction::Valider() {
    if (!FBase)
        ErreurImbrication();
    GestionOubliFinTransaction();
    Finir(&TNetTransaction::CommitInterne);
}

void TNetTransaction::Annuler() {
    if (!FBase)
        return;
    GestionOubliFinTransaction();
    Finir(&TNetTransaction::RollbackInterne);
}

Ref<ITransactionBase> TNetTransaction::CreerSousTransaction() {
    if (!FBase)
        ErreurImbrication();
    return FBase->CreerTransaction(false);
}

void TNetTransaction::GestionOubliFinTransaction() {
    if (FBase->GetTransactionCourante()->GetNiveau() == FNiveau)
        return;
    while (FBase->GetTransactionCourante()->GetNiveau() != FNiveau)
        FBase->GetTransactionCourante()->Annuler();
    Annuler();
    ErreurImbrication();
}

void TNetTransaction::Finir(void (TNetTransaction::*AFin)()) {
    Ref<TNetTransaction> vivante(this);  // the base may hold the last reference
    Finalement terminer([this] { Terminer(); });
    (this->*AFin)();
}

void TNetTransaction::CommitInterne() {
    FTransactionXi.Commit();
    Notifier(evtTransactionCommit);
    for (const auto& infos : FInfos)
        infos->Commit();
    if (FParente)
        FParente->AjouterCommandes(FCommandes);
    else
        FBase->CommitCommandes(FCommandes, true, false);
}

void TNetTransaction::RollbackInterne() {
    FTransactionXi.Rollback();
    Notifier(evtTransactionRollback);
    for (const auto& infos : FInfos)
        infos->Rollback();
}

void TNetTransaction::Terminer() {
    FCommandes.clear();
    INetBaseTrans& base = *std::exchange(FBase, nullptr);
    base.SetTransactionCourante(FParente);
    if (FLocale)
        base.SortirModeLocal();
}

void TNetTransaction::Notifier(TypeEvenementTransaction AEvenement) {
    FBase->Evenements().Event<TEvenementTransaction>().Invoke(*this, AEvenement);
}

void TNetTransaction::AjouterInfosSupplementaires(std::unique_ptr<TInfosTransactionSupplementaire> AInfos) {
    FInfos.push_back(std::move(AInfos));
}

TInfosTransactionSupplementaire* TNetTransaction::GetInfosSupplementaires(VueChaine ANom) const {
    auto infos = std::find_if(FInfos.begin(), FInfos.end(), [&](const auto& AInfos) { return AInfos->Nom == ANom; });
    return infos == FInfos.end() ? nullptr : infos->get();
}

void TNetTransaction::AjouterCommandes(const TableauCommandes& ACommandes) {
    FCommandes.insert(FCommandes.end(), ACommandes.begin(), ACommandes.end());
}
