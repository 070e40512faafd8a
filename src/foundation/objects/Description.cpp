#include "foundation/objects/Description.h"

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

std::vector<std::string> NomsElements(const DescriptionType& ARecord, std::string_view ANom) {
    std::size_t etoile = ANom.find("[*]");
    if (etoile == ANom.npos)
        return {std::string(ANom)};
    std::string debut(ANom.substr(0, etoile)), fin(ANom.substr(etoile + 3));
    const DescriptionType& tableau = *ChercherChamp(ARecord, debut).Type;
    std::vector<std::string> noms;
    for (Cardinal i = 0; i < tableau.Nombre; ++i) {
        bool parNom = tableau.Indice->Sorte == tkEnumeration;
        noms.push_back(debut + "[" + (parNom ? std::string(NomValeur(*tableau.Indice, i)) : std::to_string(i)) + "]" +
                       fin);
    }
    return noms;
}
