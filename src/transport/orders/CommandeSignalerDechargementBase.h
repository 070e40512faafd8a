#pragma once
#include "transport/orders/CommandeReseau.h"

// What a server does when one of its clients has unloaded the base. This program has no clients, and publishes none.
struct ISuiviDechargementBase : virtual IInterface {
    static constexpr TGUID Id = "4BB83311-72B8-4400-A065-56720087C40D"_guid;

    virtual void BaseDechargee(Integer AIdentConnexion) = 0;
};

class TCommandeSignalerDechargementBase : public TCommandeReseau {
    CLASSE(TCommandeSignalerDechargementBase, TCommandeReseau)
public:
    using TCommandeReseau::TCommandeReseau;

protected:
    Ref<IResultat> Traiter() override;
};

// Tells the data server, if there is one to tell, that it may stop sending the changes of its base.
void SignalerDechargementBase();
