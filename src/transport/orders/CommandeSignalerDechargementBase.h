#pragma once
#include "transport/orders/CommandeReseau.h"

class TCommandeSignalerDechargementBase : public TCommandeReseau {
    CLASSE(TCommandeSignalerDechargementBase, TCommandeReseau)
public:
    using TCommandeReseau::TCommandeReseau;

protected:
    Ref<IResultat> Traiter() override;
};

// Tells the data server, if there is one to tell, that it may stop sending the changes of its base.
void SignalerDechargementBase();
