#include "foundation/Description.h"

std::string_view NomSorte(TTypeKind ASorte) {
    static constexpr std::string_view Noms[] = {
        "tkUnknown", "tkInteger",  "tkChar",    "tkEnumeration", "tkFloat",   "tkString",   "tkSet",    "tkClass",
        "tkMethod",  "tkWChar",    "tkLString", "tkWString",     "tkVariant", "tkArray",    "tkRecord", "tkInterface",
        "tkInt64",   "tkDynArray", "tkUString", "tkClassRef",    "tkPointer", "tkProcedure"};
    return Noms[ASorte];
}

std::string_view NomValeur(const DescriptionType& AType, Int64 AValeur) {
    std::string_view valeurs = AType.Valeurs;
    if (AValeur < AType.Min || AValeur > AType.Max)
        return {};
    for (; AValeur > 0; --AValeur)
        valeurs.remove_prefix(valeurs.find(',') + 2);
    return valeurs.substr(0, valeurs.find(','));
}

Int64 ValeurDeNom(const DescriptionType& AType, std::string_view ANom) {
    return Descriptions::Rang(AType.Valeurs, ANom);
}
