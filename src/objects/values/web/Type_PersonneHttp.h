#pragma once
// Somebody who has logged in, whatever his sessions. A student and a teacher may have the same ident.
#include "objects/values/web/Type_HttpRessourceInternet.h"

struct TypePersonneHttp {
    TypeHttpRessourceInternet Genre = {};
    Cardinal Ident = 0;  // 0 for nobody

    auto operator<=>(const TypePersonneHttp&) const = default;
};
