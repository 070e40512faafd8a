#include "objects/values/documents/EnumereEnCardinal.h"

#include "platform/Erreurs.h"
#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(EnumereEnCardinal, PasUnEnumere, u"AValeur doit être un énuméré ou un ensemble");
TEXTE_TRADUISIBLE(EnumereEnCardinal, EnumereHorsLimites, u"Valeur hors limites");

Cardinal EnumereEnCardinal(const DescriptionType& AType, Int64 AValeur) {
    if (AType.Sorte != tkEnumeration)
        throw EConvertError(RS_PasUnEnumere);
    if (AValeur < AType.Min || AValeur > AType.Max)
        throw ERangeError(RS_EnumereHorsLimites);
    return Cardinal(AValeur);
}

Cardinal CardinalDeValeur(const void* AValeur) {
    Cardinal valeur;
    std::memcpy(&valeur, AValeur, sizeof valeur);
    return valeur;
}
