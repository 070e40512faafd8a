#pragma once
// To whom a message is addressed, among the connections of the server side.
#include "foundation/objects/Description.h"

ENUMERATION(TypeGenreEchange, GE_TousConnectes, GE_TousLogues, GE_Unique, GE_TousConnectesSauf, GE_TousLoguesSauf,
            GE_Diffusion, GE_TousLoguesAvecBasePublieeDemandee)

struct TypeInfosEchange {
    Integer IdentConnexion = 0;  // the one meant, or the one left out
    TypeGenreEchange Genre = GE_TousConnectes;

    bool operator==(const TypeInfosEchange&) const = default;
};
