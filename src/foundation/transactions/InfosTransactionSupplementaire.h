#pragma once
// Work attached to a transaction of the replicated base, which tells it how the transaction ended.
class TInfosTransactionSupplementaire {
public:
    virtual ~TInfosTransactionSupplementaire() = default;

    virtual void Rollback() = 0;
    virtual void Commit() {}
};
