#pragma once
// A transaction of a network base: a level on every object table, the add-ons that keep whatever else must come back,
// and the commands to write when the outermost one is committed. The base holds it as long as it is open.
//
// Ending one while an inner one is open is a fault of the program: both are rolled back, and it raises.
#include "foundation/objects/ObjetInterfacable.h"
#include "objects/engine/BaseXi.h"
#include "objects/engine/I_TransactionBase.h"
#include "transport/orders/CommandeModification.h"

using TableauCommandes = std::vector<Ref<TCommandeModification>>;

struct ITransactionNetBase : virtual ITransactionBase {
    static constexpr TGUID Id = "4EFC033F-B288-4A2A-9452-AB8150493605"_guid;

    virtual void AjouterCommandes(const TableauCommandes& ACommandes) = 0;
};

// What a transaction asks of its base.
struct INetBaseTrans : virtual IBaseTrans {
    static constexpr TGUID Id = "4BED4A90-2294-434F-B03A-3D1026A57E8B"_guid;

    virtual void SetTransactionCourante(const Ref<ITransactionBase>& ATransaction) = 0;
    // Appends them to the base file, if the base keeps its commands there or the writing is forced.
    virtual void CommitCommandes(const TableauCommandes& ACommandes, bool AReconnexion, bool AForcerEcriture) = 0;
};

class TNetTransaction : public Implemente<TObjetInterfacable, ITransactionBase, ITransactionNetBase> {
public:
    // Inside the base's current one, and local if that is. It is open once Debuter has been called.
    TNetTransaction(INetBaseTrans& ABase, bool ALocale, TBaseXi& ABaseXi);
    void Debuter();

    void Valider() override;
    void Annuler() override;
    Ref<ITransactionBase> CreerSousTransaction() override;

    Integer GetNiveau() const override { return FNiveau; }
    Ref<ITransactionBase> GetTransactionParente() const override { return FParente; }
    bool EstLocale() const override { return FLocale; }

    void AjouterInfosSupplementaires(std::unique_ptr<TInfosTransactionSupplementaire> AInfos) override;
    TInfosTransactionSupplementaire* GetInfosSupplementaires(VueChaine ANom) const override;
    void AjouterCommandes(const TableauCommandes& ACommandes) override;

private:
    void GestionOubliFinTransaction();
    void Finir(void (TNetTransaction::*AFin)());
    void CommitInterne();
    void RollbackInterne();
    void Terminer();
    void Notifier(TypeEvenementTransaction AEvenement);

    INetBaseTrans* FBase;  // null once it has ended: the base may be gone
    const Ref<ITransactionNetBase> FParente;
    const Integer FNiveau;
    const bool FLocale;
    TypeTransactionBaseXi FTransactionXi;
    std::vector<std::unique_ptr<TInfosTransactionSupplementaire>> FInfos;
    TableauCommandes FCommandes;
};
