#pragma once
// What a session may consult and enter follows from the tabs that the planning publishes in its space, from its user and,
// among guests, from the passwords that it gave. All of these may change under it, so each call works its rights out anew:
// those of its space are kept for all sessions.
#include "foundation/containers/Memoire.h"
#include "web/functions/ConteneurHttp.h"
#include "web/session/Type_ParametresHttpSession.h"

class TAutorisationUtilisateur : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    // Answers the tabs that the page must hide from this user.
    TypeHttpOngletsInternet RemplirAutorisationUtilisateur(TypeParametresHttpSession& ASession) const;

private:
    const TypeAutorisationUtilisateur& DroitsDeLEspace(TypeHttpEspace AEspace) const;
    TypeHttpOngletsInternet RestreindreSecretariat(TypeAutorisationUtilisateur& ADroits,
                                                   Cardinal ACopieUtilisateur) const;

    // Besides the space: whether the planning has students, and which kinds the direct timetables show.
    TMemoire<std::tuple<TypeHttpEspace, bool, UInt64>, TypeAutorisationUtilisateur> FDroits;
};
