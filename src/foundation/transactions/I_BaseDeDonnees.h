#pragma once
// What an order or a service needs to know of the base that it concerns.
#include "foundation/objects/Interface.h"

struct IBaseDeDonnees : virtual IInterface {
    static constexpr TGUID Id = "1BACC77D-01BF-4F8F-9AB9-72C21E996D57"_guid;

    // Whether changes are made here, and not asked of the data server.
    virtual bool ExecutionLocale() const = 0;
    virtual bool TransactionEnCours() const = 0;
    // False when a modification is open already: one FinModification ends it all the same.
    virtual bool DebutModification() = 0;
    virtual void FinModification() = 0;
};
