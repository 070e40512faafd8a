#pragma once
// What a transaction keeps of the parameter blocks: the stored form that each had before its first change.
#include <map>

#include "foundation/transactions/InfosTransactionSupplementaire.h"

class TNetBase;
class TNetParametresBase;

class TInfosRollbackParametresBase : public TInfosTransactionSupplementaire {
public:
    static constexpr VueChaine NomInfos = u"INFOSTRANSPARAMBASE";

    explicit TInfosRollbackParametresBase(const TNetBase& ANetBase)
        : TInfosTransactionSupplementaire(Chaine(NomInfos)), FNetBase(ANetBase) {}

    void AddBackupSiNecessaire(TNetParametresBase& AParametres);
    void Rollback() override;

private:
    const TNetBase& FNetBase;
    std::map<Chaine, Octets> FSauvegardes;  // by the name of the block, which the base may have made anew since
};
