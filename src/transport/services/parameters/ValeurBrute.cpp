#include "transport/services/parameters/ValeurBrute.h"

#include <bit>

static_assert(std::endian::native == std::endian::little, "flat values travel as they lie in memory");

namespace {

constexpr Int64 TailleExtended = 10;

bool EstPlein(const DescriptionType& AType) {
    return TailleBrute(AType) == AType.Taille;
}

bool ChampsPleins(const DescriptionType& ARecord) {
    Cardinal total = 0;
    for (const ChampDecrit& champ : ARecord.Champs) {
        if (!EstPlein(*champ.Type))
            return false;
        total += champ.Type->Taille;
    }
    return ARecord.Champs.empty() || total == ARecord.Taille;
}

// Leaves no value that its type can't hold.
void Controler(ValeurParametre AValeur) {
    const DescriptionType& type = AValeur.Type;
    if (&type == TypeDe<Boolean>()) {
        AValeur.En<Byte>() = AValeur.En<Byte>() != 0;
    } else if (type.Sorte == tkEnumeration) {
        if (AValeur.En<Byte>() > type.Max)
            ErreurEtendue();
    } else if (type.Sorte == tkRecord) {
        for (std::size_t rang = 0; rang < type.Champs.size(); ++rang)
            Controler(AValeur.Champ(rang));
    } else if (type.Sorte == tkArray) {
        for (Cardinal rang = 0; rang < type.Nombre; ++rang)
            Controler({&AValeur.En<Byte>() + rang * type.Element->Taille, *type.Element});
    }
}

}  // namespace

std::optional<Int64> TailleBrute(const DescriptionType& AType) {
    switch (AType.Sorte) {
        case tkInteger:
        case tkChar:
        case tkWChar:
        case tkEnumeration:
        case tkInt64:
            return AType.Taille;
        case tkFloat:
            return AType.Flottant == ftExtended ? TailleExtended : AType.Taille;
        case tkSet:
            return AType.Element->Max / 8 + 1;
        case tkArray:
            return EstPlein(*AType.Element) ? std::optional(AType.Taille) : std::nullopt;
        case tkRecord:
            return ChampsPleins(AType) ? std::optional(AType.Taille) : std::nullopt;
        default:
            return {};
    }
}

void EcrireBrut(ValeurParametre AValeur, IFormatter& AFormatter) {
    AFormatter.WriteBuffer(AValeur.Adresse, Integer(TailleBrute(AValeur.Type).value()));
}

void LireBrut(ValeurParametre AValeur, IFormatter& AFormatter) {
    AFormatter.ReadBuffer(AValeur.Adresse, Integer(TailleBrute(AValeur.Type).value()));
    Controler(AValeur);
}
