#pragma once
// How a server answers each step of a login. The values travel.
#include "platform/Types.h"

enum TypeResultatReponseLogin : Byte {
    LoginOk = 0,
    UtilisateurDejaLogue = 1,
    LoginDejaConnecte = 2,
    MotDePasseIncorrect = 3,
    LoginInconnu = 4,
    GroupeInconnu = 5,  // the user belongs to no group for that planning
    ConnexionInternetInterdite = 7,
    ConnexionRefusee = 8
};
