#pragma once
// What the tables of a planning ask of the user base, which stands in a later layer. Users are named by their idents
// there. As long as no such extension is published, nobody is connected and nobody has a title.
#include "foundation/objects/DictionnaireExtensions.h"

struct IUtilisateursOriginaux : virtual IInterface {
    static constexpr TGUID Id = "3E0B6C52-91D7-4A68-B4F3-7C25D8A1E94B"_guid;

    virtual Cardinal GetIdentUtilisateurConnecte() const = 0;       // 0 for nobody
    virtual Chaine CiviliteUtilisateur(Cardinal AIdent) const = 0;  // empty for a user who doesn't exist
};
ACCESSEUR_EXTENSION(UtilisateursOriginaux)
