#pragma once
// What a program that serves others knows of their users. This one serves none, and publishes no such extension.
#include "foundation/objects/DictionnaireExtensions.h"

struct IUtilisateursConnectes : virtual IInterface {
    static constexpr TGUID Id = "4BB83311-72B8-4400-A065-56720087C40D"_guid;

    virtual bool EstConnecte(Cardinal ANumeroUtilisateur) const = 0;
    // His program needs no more changes of the base.
    virtual void BaseDechargee(Integer AIdentConnexion) = 0;
};
ACCESSEUR_EXTENSION(UtilisateursConnectes)
