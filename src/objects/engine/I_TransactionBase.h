#pragma once
// The transactions of a whole base. The replicated base gives them: it also knows which run only to see what they would
// do.
#include "foundation/events/MulticastEvent.h"
#include "foundation/objects/Interface.h"
#include "foundation/transactions/InfosTransactionSupplementaire.h"

struct ITransactionBase : virtual IInterface {
    static constexpr TGUID Id = "74971933-46B2-426F-8A67-2ADF27A9B759"_guid;

    // One of these two ends it, the innermost first. Cancelling one that has ended does nothing.
    virtual void Valider() = 0;
    virtual void Annuler() = 0;
    virtual Ref<ITransactionBase> CreerSousTransaction() = 0;

    virtual Integer GetNiveau() const = 0;  // 0 for the outermost
    virtual Ref<ITransactionBase> GetTransactionParente() const = 0;
    virtual bool EstLocale() const = 0;

    virtual void AjouterInfosSupplementaires(std::unique_ptr<TInfosTransactionSupplementaire> AInfos) = 0;
    // The first of that name, null when there is none.
    virtual TInfosTransactionSupplementaire* GetInfosSupplementaires(VueChaine ANom) const = 0;
};

enum TypeEvenementTransaction : Byte { evtTransactionDebut, evtTransactionCommit, evtTransactionRollback };
TYPE_METHODE(TEvenementTransaction, void(ITransactionBase& ATrans, TypeEvenementTransaction AEvenement));

struct IBaseTrans : virtual IInterface {
    static constexpr TGUID Id = "12C7EE41-6AF1-4B83-9EF8-69E560D0F7FF"_guid;

    // A local one is a simulation: it reaches nobody else.
    virtual Ref<ITransactionBase> CreerTransaction(bool ALocale) = 0;
    // The innermost, empty when none is open.
    virtual Ref<ITransactionBase> GetTransactionCourante() const = 0;
    virtual bool ExecutionLocale() const = 0;

    // Where TEvenementTransaction is raised.
    virtual TMulticastEventsManager& Evenements() = 0;

    // Between the two, the services of the base run here and not at the data server. They nest.
    virtual void EntrerModeLocal() = 0;
    virtual void SortirModeLocal() = 0;
};
