#pragma once
#include "transport/orders/CommandeReseauComposee.h"

// A command that tells of a change.
class TNotificationReseau : public TCommandeReseau {
    CLASSE(TNotificationReseau, TCommandeReseau)
public:
    using TCommandeReseau::TCommandeReseau;
};

// Several changes, which the data server sends as one.
class TNotificationsReseau : public TCommandeReseauComposee {
    CLASSE(TNotificationsReseau, TCommandeReseauComposee)
public:
    using TCommandeReseauComposee::TCommandeReseauComposee;
};
