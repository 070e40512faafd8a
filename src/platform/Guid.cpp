#include "platform/Guid.h"

#include "platform/text/Nombres.h"

Chaine GuidEnTexte(const TGUID& AGuid) {
    Chaine fin = OctetsEnHexa(AGuid.D4);
    return u'{' + EnHexa(AGuid.D1, 8) + u'-' + EnHexa(AGuid.D2, 4) + u'-' + EnHexa(AGuid.D3, 4) + u'-' +
           fin.substr(0, 4) + u'-' + fin.substr(4) + u'}';
}

std::optional<TGUID> LireGuid(VueChaine ATexte) {
    Chaine chiffres(ATexte);
    std::erase_if(chiffres, [](Char c) { return c == u'{' || c == u'-' || c == u'}'; });
    std::array<Byte, 16> octets;
    if (!EssayerHexaEnOctets(chiffres, octets))
        return std::nullopt;
    TGUID guid = GuidDOctets(octets);
    return GuidEnTexte(guid) == ATexte ? std::optional(guid) : std::nullopt;
}
