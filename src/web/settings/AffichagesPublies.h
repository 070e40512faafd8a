#pragma once
// What the publication settings say of the timetables of each kind. Reading that takes some two thousand look-ups, so it is
// done once for all sessions, and again after a change; a session keeps what it was given.
#include <variant>

#include "foundation/containers/Memoire.h"
#include "web/functions/ConteneurHttp.h"
#include "web/settings/ParametresUtilisateurHttp.h"

class TAffichagesPublies : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    std::shared_ptr<const TypeAffichagesHttp> Actuels();

private:
    TMemoire<std::monostate, std::shared_ptr<const TypeAffichagesHttp>> FAffichages;
};
