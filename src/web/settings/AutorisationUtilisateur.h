#pragma once
// What a session may consult and enter follows from the tabs that the program's planning publishes in its space.
#include "objects/values/web/Type_HttpEspace.h"
#include "web/session/Type_AutorisationUtilisateur.h"

struct TAutorisationUtilisateur {
    // As they are before a login. Without the flag, nothing is granted.
    static void RemplirAutorisationUtilisateur(TypeAutorisationUtilisateur& AAutorisationUtilisateur,
                                               TypeHttpEspace AGenreEspace, bool AAutoriserLesRequetes);
};
