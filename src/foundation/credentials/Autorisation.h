#pragma once
// How a user is connected to the data server, or asks to be. The value travels in the connection's dialogue.
#include "foundation/objects/Description.h"

ENUMERATION(TypeStatutConnection, AutoriseModif, AutoriseModifRestreinte, AutoriseConsult, DemandeModif,
            DemandeModifRestreinte, DemandeConsult, NonAutorise, DemandeInvite, DemandeAdmin, DemandeAutomatique)
