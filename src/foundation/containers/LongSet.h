#pragma once
// Sets of small numbers, a bit each, in an array of 32-bit words that the caller sizes and keeps: the places of the
// week grid, for one.
//
// A number of bits stands for the whole words that hold them: the spare bits of the last one are combined, compared and
// counted too.
#include <bitset>

#include "platform/Types.h"

using BitSet = std::bitset<32>;

struct TMethodesBitSet {
    using Mots = std::span<Cardinal>;
    using VueMots = std::span<const Cardinal>;

    static constexpr std::size_t NombreMots(Cardinal ANbBits) { return (std::size_t(ANbBits) + 31) / 32; }

    static void Clear(Mots AEnsemble, Cardinal ANbBits);
    // Only the members from the first to the last, both included; none when the last is smaller.
    static void Fill(Word APremier, Word ADernier, Mots AEnsemble, Cardinal ANbBits);

    static void IncludeBit(Word AMembre, Mots AEnsemble) { AEnsemble[AMembre / 32] |= Bit(AMembre); }
    static void ExcludeBit(Word AMembre, Mots AEnsemble) { AEnsemble[AMembre / 32] &= ~Bit(AMembre); }
    static void IncludeOrExcludeBit(bool AInclure, Word AMembre, Mots AEnsemble) {
        if (AInclure)
            IncludeBit(AMembre, AEnsemble);
        else
            ExcludeBit(AMembre, AEnsemble);
    }
    static bool BitIsIncluded(Word AMembre, VueMots AEnsemble) { return AEnsemble[AMembre / 32] & Bit(AMembre); }

    // ADest may be one of the operands.
    static void DoUnionWith(VueMots A, VueMots B, Mots ADest, Cardinal ANbBits);
    static void SubstractWith(VueMots A, VueMots B, Mots ADest, Cardinal ANbBits);
    static void DoIntersectionWith(VueMots A, VueMots B, Mots ADest, Cardinal ANbBits);
    static void DoXORWith(VueMots A, VueMots B, Mots ADest, Cardinal ANbBits);

    static bool IsEmpty(VueMots AEnsemble, Cardinal ANbBits);
    static bool IntersectWith(VueMots A, VueMots B, Cardinal ANbBits);
    static bool IsEqualTo(VueMots A, VueMots B, Cardinal ANbBits);
    static bool IsSubsetOf(VueMots A, VueMots B, Cardinal ANbBits);
    static Cardinal BitCount(VueMots AEnsemble, Cardinal ANbBits);
    // Of the whole array. 0 also when it is empty.
    static Cardinal FirstBit(VueMots AEnsemble);
    static Cardinal LastBit(VueMots AEnsemble);

    static Cardinal BitSetEnCardinal(BitSet AValeur) { return Cardinal(AValeur.to_ulong()); }
    static BitSet CardinalEnBitSet(Cardinal AValeur) { return AValeur; }
    static Chaine TraceDebug(BitSet ABitSet);  // "[0..2,5]"

private:
    static constexpr Cardinal Bit(Word AMembre) { return Cardinal(1) << AMembre % 32; }
};
