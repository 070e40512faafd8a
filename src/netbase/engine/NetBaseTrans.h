#pragma once
// A network base with transactions, as every base of this system is. The object base and its services open them
// through IBaseTrans; they nest, and bring back tables and parameter blocks together.
#include "netbase/engine/NetBase.h"
#include "netbase/engine/NetParametresBase.h"
#include "netbase/engine/NetTransaction.h"

class TNetBaseTrans : public Implemente<TNetBase, IGestionNetModifParametreBase, INetBaseTrans, IBaseTrans> {
public:
    using Implemente::Implemente;

    Ref<ITransactionBase> CreerTransaction(bool ALocale) override;
    Ref<ITransactionBase> CreerTransactionLocale() { return CreerTransaction(true); }
    Ref<ITransactionBase> GetTransactionCourante() const override { return FTransactionCourante; }
    void SetTransactionCourante(const Ref<ITransactionBase>& ATransaction) override;
    // Raises EExceptionArretServeurNecessaire when the file can't take them.
    void CommitCommandes(const TableauCommandes& ACommandes, bool AReconnexion, bool AForcerEcriture) override;

    bool ExecutionLocale() const override;
    bool TransactionEnCours() const override { return bool(FTransactionCourante); }
    // Cancels the transactions that are still open.
    void FinModification() override;

    TMulticastEventsManager& Evenements() override { return TNetBase::Evenements(); }
    void EntrerModeLocal() override { TNetBase::EntrerModeLocal(); }
    void SortirModeLocal() override { TNetBase::SortirModeLocal(); }
    void SetBaseXi(TBaseXi* ABaseXi) override;

    // This program sends no change of its own.
    void NotifierModificationParametre(const Chaine&, Integer, const TDictionnaireParametres&, Byte) override {}

protected:
    // Ends every subscription to the publisher of the object base.
    Ref<IResultat> AvantLecture() override;
    void AvantDestruction() override;

private:
    void AnnulerTransactions();
    void ReprendreCommit(const TableauCommandes& ACommandes, bool AForcerEcriture);

    Ref<ITransactionNetBase> FTransactionCourante;
};
