#pragma once
#include "foundation/transactions/I_BaseDeDonnees.h"
#include "transport/orders/OrdreReseau.h"

// An order that asks the other side for data. Given no behaviour, it runs in place when its base is a local one.
class TRequeteReseau : public TOrdreReseau {
    CLASSE(TRequeteReseau, TOrdreReseau)
public:
    explicit TRequeteReseau(Ref<IInterlocuteur> AInterlocuteur = nullptr) : TOrdreReseau(std::move(AInterlocuteur)) {}

    Ref<IResultat> Executer(TComportementCS AComportement = SansComportement, Integer AOptions = 0) override;

    // A count and the bytes. Reading raises EReadError for a count that passes the end of the stream.
    static void EcrireOctets(IFormatter& AFormatter, VueOctets AOctets);
    static void LireOctets(IFormatter& AFormatter, Octets& AOctets);

protected:
    virtual Ref<IBaseDeDonnees> GetBaseDeDonnees() const { return nullptr; }
};
