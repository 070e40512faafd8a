/*
 * Resolves field names into offsets and comparators once, then compares records field by field
 * until one differs. RepartirCle also deals out the 64 bits of a key among the fields, and Cle
 * fills them so that comparing two keys as unsigned numbers agrees with Comparer. PorteeCle tells
 * which bits count for the first fields and whether equal bits settle the matter; when they don't,
 * the records themselves must be compared.
 */
#include "objects/engine/ComparateurChamps.h"

#include <bit>

#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(ChampsRTTI, PasDeComparateur,
                  u"Erreur lors de la création de l'index : par de comparateur pour le champ \"%s\"");

namespace {

constexpr UInt64 BitHaut = UInt64(1) << 63;

// How many bits a value takes as a number that is in the order of its type; 0 when that order can't be told from its
// bits.
int BitsOrdonnes(const DescriptionType& AType) {
    // A comparator of the type's own may order values in a way that their bits don't show.
    if (AType.Attributs && AType.Attributs->Comparateur)
        return 0;
    switch (AType.Sorte) {
        case tkInteger:
        case tkInt64:
        case tkWChar:
        case tkEnumeration:
        case tkSet:
            return int(AType.Taille * 8);
        case tkFloat:
            return AType.Flottant == ftDouble ? 64 : 0;
        case tkUString:
            return 64;
        default:
            return 0;
    }
}

// Negative numbers have all their bits flipped, so that the larger magnitude comes first; the
// others only get the high bit. So -1.0, 0xBFF0000000000000, becomes 0x400FFFFFFFFFFFFF, below
// 1.0, which becomes 0xBFF0000000000000. NaN gives 0, below even minus infinity.
UInt64 ReelOrdonne(Double AValeur) {
    if (AValeur != AValeur)
        return 0;
    UInt64 bits = std::bit_cast<UInt64>(AValeur + 0.0);  // -0 becomes 0
    return bits & BitHaut ? ~bits : bits | BitHaut;
}

// That number, its highest bit first.
UInt64 ValeurOrdonnee(const DescriptionType& AType, const void* AValeur) {
    if (AType.Sorte == tkUString)
        return CleDeTri(*static_cast<const Chaine*>(AValeur));
    if (AType.Sorte == tkFloat)
        return ReelOrdonne(*static_cast<const Double*>(AValeur));
    UInt64 valeur = AType.Taille == 1   ? *static_cast<const Byte*>(AValeur)
                    : AType.Taille == 2 ? *static_cast<const Word*>(AValeur)
                    : AType.Taille == 4 ? *static_cast<const Cardinal*>(AValeur)
                                        : *static_cast<const UInt64*>(AValeur);
    valeur <<= 64 - AType.Taille * 8;
    // Flipping the sign bit puts negative values first: in two signed bytes, -1 gives 0x7FFF at
    // the top and 0 gives 0x8000.
    return AType.Min < 0 ? valeur ^ BitHaut : valeur;
}

}  // namespace

TComparateurChamps::TComparateurChamps(const DescriptionType& ARecord, std::span<const char* const> ANoms) {
    for (const char* nom : ANoms) {
        bool inverse = *nom == '!';
        // Adding the bool skips the "!". The name is stored with it, which Texte shows and
        // CompareContenus cuts off.
        ChampTrouve trouve = ChercherChamp(ARecord, nom + inverse);
        TComparateur_ comparateur = GetComparateurType(trouve.Type);
        if (!comparateur)
            throw EExceptionErreurCreationIndex(RS_PasDeComparateur.Formater(DeAscii(nom + inverse)));
        FChamps.push_back({nom, trouve.Type, trouve.Decalage, comparateur, inverse});
    }
    RepartirCle();
}

int TComparateurChamps::Comparer(const void* AGauche, const void* ADroite, Cardinal ANombre) const {
    for (const Champ& champ : Premiers(ANombre)) {
        if (int ordre = champ.Comparer(AGauche, ADroite))
            return champ.Inverse ? -ordre : ordre;
    }
    return 0;
}

TComparateurChamps::Portee TComparateurChamps::PorteeCle(Cardinal ANombre) const {
    // Jusque accumulates from field to field, so the last one asked for answers for all. Without
    // fields nothing is settled by the key.
    return FChamps.empty() ? Portee() : Premiers(ANombre).back().Jusque;
}

UInt64 TComparateurChamps::Cle(const void* ARecord, Cardinal ANombre) const {
    UInt64 cle = 0;
    for (const Champ& champ : Premiers(ANombre)) {
        // RepartirCle gives no bits to any field behind this one, and a shift by 64 would be
        // undefined.
        if (!champ.Bits)
            break;
        UInt64 valeur = ValeurOrdonnee(*champ.Type, static_cast<const Byte*>(ARecord) + champ.Decalage);
        cle |= (champ.Inverse ? ~valeur : valeur) >> (64 - champ.Bits) << champ.DecalageCle;
    }
    return cle;
}

std::vector<std::string> TComparateurChamps::CompareContenus(const void* AGauche, const void* ADroite) const {
    std::vector<std::string> noms;
    for (const Champ& champ : FChamps) {
        if (champ.Comparer(AGauche, ADroite))
            noms.push_back(champ.Nom.substr(champ.Inverse));
    }
    return noms;
}

bool TComparateurChamps::CommencePar(const TComparateurChamps& AAutre) const {
    // The sizes come first because is_permutation reads as many of these fields as the other one
    // has. Directions don't count, only offsets.
    return AAutre.FChamps.size() <= FChamps.size() &&
           std::is_permutation(AAutre.FChamps.begin(), AAutre.FChamps.end(), FChamps.begin(),
                               [](const Champ& A, const Champ& B) { return A.Decalage == B.Decalage; });
}

Chaine TComparateurChamps::Texte() const {
    Chaine texte = u"[";
    for (const Champ& champ : FChamps)
        texte += (texte.size() > 1 ? u", " : u"") + DeAscii(champ.Nom);
    return texte + u"]";
}

// The first field takes the highest bits, and the others follow as long as all that stands before them fits entirely. A
// text never does.
void TComparateurChamps::RepartirCle() {
    int libres = 64;
    Portee jusque{0, true};
    for (Champ& champ : FChamps) {
        int bits = BitsOrdonnes(*champ.Type);
        if (jusque.Entiere && bits && libres) {
            // With fields of 4, 2 and 4 bytes, the first takes bits 32 to 63 and the second 16 to
            // 31. The third gets only the upper half of its value, in bits 0 to 15, so Entiere
            // becomes false for it and for all that follow.
            champ.Bits = Byte(std::min(bits, libres));
            libres -= champ.Bits;
            champ.DecalageCle = Byte(libres);
            jusque.Masque |= ~UInt64(0) >> (64 - champ.Bits) << libres;
        }
        jusque.Entiere = jusque.Entiere && bits && champ.Bits == bits && champ.Type->Sorte != tkUString;
        champ.Jusque = jusque;
    }
}
