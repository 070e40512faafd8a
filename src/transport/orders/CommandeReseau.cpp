/*
 * Realises the abstract class TCommandeReseau, whose constructors stand inline in its header.
 */
#include "transport/orders/CommandeReseau.h"

REALISER_CLASSE_ABSTRAITE(TCommandeReseau)
