#pragma once
// The identifier of an interface or a class, written "62BE2A43-0F1D-4E0B-9C6B-2A5D1C0E7F11"_guid in the code.
#include "platform/Types.h"

struct TGUID {
    Cardinal D1 = 0;
    Word D2 = 0;
    Word D3 = 0;
    std::array<Byte, 8> D4 = {};

    bool operator==(const TGUID&) const = default;
};

// "{62BE2A43-0F1D-4E0B-9C6B-2A5D1C0E7F11}", the only form that is read.
Chaine GuidEnTexte(const TGUID& AGuid);
std::optional<TGUID> LireGuid(VueChaine ATexte);

template <>
struct std::hash<TGUID> {
    std::size_t operator()(const TGUID& AGuid) const noexcept {
        UInt64 moities[2];
        std::memcpy(moities, &AGuid, sizeof moities);
        return moities[0] * 0x9E3779B97F4A7C15 ^ moities[1];
    }
};

// From its bytes in the order in which they are written.
constexpr TGUID GuidDOctets(const std::array<Byte, 16>& AOctets) {
    TGUID guid;
    guid.D1 = Cardinal(AOctets[0]) << 24 | AOctets[1] << 16 | AOctets[2] << 8 | AOctets[3];
    guid.D2 = Word(AOctets[4] << 8 | AOctets[5]);
    guid.D3 = Word(AOctets[6] << 8 | AOctets[7]);
    std::copy(AOctets.begin() + 8, AOctets.end(), guid.D4.begin());
    return guid;
}

consteval TGUID operator""_guid(const char* ATexte, std::size_t ALongueur) {
    std::array<Byte, 16> octets = {};
    std::size_t chiffres = 0;
    for (std::size_t i = 0; i < ALongueur; ++i) {
        char c = ATexte[i];
        if (c == '-' || c == '{' || c == '}')
            continue;
        int valeur = c >= '0' && c <= '9' ? c - '0' : c >= 'A' && c <= 'F' ? c - 'A' + 10 : throw "not a GUID";
        octets[chiffres / 2] = Byte(octets[chiffres / 2] << 4 | valeur);
        ++chiffres;
    }
    if (chiffres != 32)
        throw "a GUID has 32 digits";
    return GuidDOctets(octets);
}
