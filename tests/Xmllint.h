#pragma once
// What another program thinks of an XML file that this one wrote.
#include <cstdlib>

#include "platform/files/Fichiers.h"

inline bool XmllintAccepte(VueChaine AChemin) {
    return std::system(("xmllint --noout '" + CheminNatif(AChemin) + "'").c_str()) == 0;
}
