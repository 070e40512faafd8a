#pragma once
#include "platform/Types.h"

// Work attached to a transaction of the replicated base, which tells it how the transaction ended.
class TInfosTransactionSupplementaire {
public:
    explicit TInfosTransactionSupplementaire(Chaine ANom = {}) : Nom(std::move(ANom)) {}
    virtual ~TInfosTransactionSupplementaire() = default;

    virtual void Rollback() = 0;
    virtual void Commit() {}

    const Chaine Nom;  // by which the transaction finds it again
};
