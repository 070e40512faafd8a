#pragma once
// The transactions of a whole base. The replicated base gives them: it also knows which run only to see what they would
// do.
#include "foundation/objects/Interface.h"

struct ITransactionBase : virtual IInterface {
    static constexpr TGUID Id = "74971933-46B2-426F-8A67-2ADF27A9B759"_guid;

    // One of these two ends it.
    virtual void Valider() = 0;
    virtual void Annuler() = 0;
    virtual Ref<ITransactionBase> CreerSousTransaction() = 0;
};

struct IBaseTrans : virtual IInterface {
    static constexpr TGUID Id = "12C7EE41-6AF1-4B83-9EF8-69E560D0F7FF"_guid;

    // A local one is a simulation: it reaches nobody else.
    virtual Ref<ITransactionBase> CreerTransaction(bool ALocale) = 0;
    virtual bool ExecutionLocale() const = 0;
};
