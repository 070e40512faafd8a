#pragma once
// What follows the changes of a table: its indexes above all. A hook is asked before each change and may refuse it,
// then it is told. When a transaction is rolled back, the same calls bring the former articles back; refusals don't
// count then.
#include "platform/Types.h"

class TXi_;

class THookXi {
public:
    // It is told of everything from its construction to its destruction.
    explicit THookXi(TXi_& AXi);
    THookXi(const THookXi&) = delete;

    virtual bool AvantCreation(Cardinal /*ANumero*/, const void* /*ARecord*/) { return true; }
    virtual void ApresCreation(Cardinal /*ANumero*/) {}
    virtual bool AvantModification(Cardinal /*ANumero*/, const void* /*AAncien*/, const void* /*ANouveau*/) {
        return true;
    }
    virtual void ApresModification(Cardinal /*ANumero*/) {}
    virtual bool AvantSuppression(Cardinal /*ANumero*/, const void* /*ARecord*/) { return true; }
    virtual void ApresSuppression(Cardinal /*ANumero*/) {}
    virtual void AvantVider() {}

    // Around the changes of a transaction level that changes something.
    virtual void InitTrans() {}
    virtual void Commit() {}
    virtual void Rollback() {}

    // What refused a change, for messages.
    virtual Chaine Texte() const { return {}; }

protected:
    ~THookXi();

    TXi_& FXi;
};

// A value that belongs to the state of a table, as its articles do: a rollback brings it back to what it was at the
// first change of the transaction.
template <class V>
class EtatXi final : THookXi {
public:
    explicit EtatXi(TXi_& AXi, V AValeur = {}) : THookXi(AXi), Valeur(std::move(AValeur)) {}

    V Valeur;

private:
    void InitTrans() override { FSauvegardes.push_back(Valeur); }
    void Commit() override { FSauvegardes.pop_back(); }
    void Rollback() override {
        Valeur = std::move(FSauvegardes.back());
        FSauvegardes.pop_back();
    }

    std::vector<V> FSauvegardes;
};
