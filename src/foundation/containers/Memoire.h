#pragma once
// Values that are long to work out, kept for as long as their source stays the same. The source tells that by a version,
// such as a table's; whatever else a value depends on belongs in its key, of which there must be few.
#include <map>

#include "platform/Types.h"

template <class Cle, class Valeur>
class TMemoire {
public:
    // The answer lasts until a call with another version.
    const Valeur& Obtenir(UInt64 AVersion, const Cle& ACle, auto ACalculer) const {
        if (std::exchange(FVersion, AVersion) != AVersion)
            FValeurs.clear();
        auto connue = FValeurs.find(ACle);
        return (connue != FValeurs.end() ? connue : FValeurs.emplace(ACle, ACalculer()).first)->second;
    }

private:
    mutable UInt64 FVersion = 0;
    mutable std::map<Cle, Valeur> FValeurs;
};
