/*
 * Reads raw bytes through a run-time type description to name the values in them or to check them.
 * An enumeration is taken as one ordinal; a set is first expanded into the ordinals of its set
 * bits, which are then named or checked through the element type's description.
 */
#include "serialisation/types/ValeursEnumerees.h"

#include "platform/text/Texte.h"

namespace {

Int64 Ordinal(const void* AValeur, const DescriptionType& AType) {
    Cardinal ordinal = 0;
    // Only Taille bytes go over the zeroed Cardinal, so the bytes a smaller enumeration lacks stay
    // 0. Taille must not exceed the size of a Cardinal.
    std::memcpy(&ordinal, AValeur, AType.Taille);
    return ordinal;
}

std::vector<Int64> Membres(const void* AEnsemble, const DescriptionType& AType) {
    std::vector<Int64> membres;
    for (Cardinal i = 0; i < AType.Taille * 8; ++i) {
        // Member 10 is bit 2 of byte 1.
        if (static_cast<const Byte*>(AEnsemble)[i / 8] >> i % 8 & 1)
            membres.push_back(i);
    }
    return membres;
}

bool EstDeclare(Int64 AOrdinal, const DescriptionType& AType) {
    return AOrdinal >= AType.Min && AOrdinal <= AType.Max;
}

}  // namespace

Chaine ValeurToStr(const void* AValeur, const DescriptionType* AType) {
    if (!AType)
        return {};
    if (AType->Sorte == tkEnumeration)
        return DeAscii(NomValeur(*AType, Ordinal(AValeur, *AType)));
    if (AType->Sorte != tkSet)
        return u"Unknown type";
    std::string noms;
    for (Int64 membre : Membres(AValeur, *AType))
        noms.append(noms.empty() ? "" : ", ").append(NomValeur(*AType->Element, membre));
    return DeAscii('[' + noms + ']');
}

bool ValeurEnumereeValide(const void* AValeur, const DescriptionType* AType) {
    if (AType && AType->Sorte == tkEnumeration)
        return EstDeclare(Ordinal(AValeur, *AType), *AType);
    if (AType && AType->Sorte == tkSet) {
        // An empty set passes, since no member fails the test.
        return std::ranges::all_of(Membres(AValeur, *AType),
                                   [&](Int64 AMembre) { return EstDeclare(AMembre, *AType->Element); });
    }
    return true;
}
