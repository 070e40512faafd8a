#pragma once
#include "foundation/objects/Description.h"

// The programs of the product, as searches, host records and the exclusive mode name them.
ENUMERATION(TypeGenreProcess, GP_Inconnu, GP_Controleur, GP_Serveur, GP_Client, GP_ServeurHttp, GP_Relais,
            GP_ServiceWeb)
