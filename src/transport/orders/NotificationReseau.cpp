/*
 * Holds the class definitions of the two notification orders, the first abstract.
 */
#include "transport/orders/NotificationReseau.h"

REALISER_CLASSE_ABSTRAITE(TNotificationReseau)
REALISER_CLASSE(TNotificationsReseau)
