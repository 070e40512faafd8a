#pragma once
// The classes that streams name, found by that name. Names are unique across the whole system: two classes of one name
// make the first search raise. To be asked once the program has started.
#include "foundation/objects/Classe.h"

class TSingletonMetaInfo {
public:
    // Ignores case; null when no class has that name.
    static const DescriptionClasse* GetMetaInfoParNom(VueChaine ANom);
    // Whether it is one of the names that streams give to values which are no objects, as "CARDINAL".
    static bool EstTypeSimple(VueChaine ANom);
};
