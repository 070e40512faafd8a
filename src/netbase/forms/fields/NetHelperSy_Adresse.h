#pragma once
// The stored forms of a TypeAdresse, which every table that holds one shares.
#include "netbase/forms/fields/ChampsIdent.h"

// Five texts, then the town, the country and the province.
TChampsNet ChampsAdresse(const CibleChamp& ACible, const ReglesIdent& ARegles);
// No province: it becomes 0.
TChampsNet ChampsAdresseAvant8_0_5(const CibleChamp& ACible);
// Two lines, the postal code and the town: the rest stays as it is.
TChampsNet ChampsAdresseAvant8_0_0(const CibleChamp& ACible);

// An unknown place is read as none.
constexpr ReglesIdent ReglesAdresse{.Lecture = Facultatif.Sinon(0), .Ecriture = Facultatif};
