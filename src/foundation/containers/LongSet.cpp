/*
 * Handles sets a whole 32-bit word at a time, with ANbBits rounded up to words. Two local helpers
 * walk two arrays in step: one writes a combined word for each pair, the other stops at the first
 * pair that meets a condition. The set operations and the comparisons differ only in the function
 * they pass. No array size is checked, so each array must hold at least the words asked for.
 */
#include "foundation/containers/LongSet.h"

#include <bit>

#include "foundation/text/Intervalles.h"

namespace {

using Mots = TMethodesBitSet::Mots;
using VueMots = TMethodesBitSet::VueMots;

template <class Operation>
void Combiner(VueMots A, VueMots B, Mots ADest, Cardinal ANbBits, Operation AOperation) {
    // Each pair is read before its result is written at the same index, so ADest may be A or B
    // itself.
    std::transform(A.begin(), A.begin() + TMethodesBitSet::NombreMots(ANbBits), B.begin(), ADest.begin(), AOperation);
}

// Whether no pair of words meets the condition.
template <class Condition>
bool AucunePaire(VueMots A, VueMots B, Cardinal ANbBits, Condition ACondition) {
    std::size_t nombre = TMethodesBitSet::NombreMots(ANbBits);
    // The negated condition serves as the equality, so any non-zero result ends the walk with
    // false.
    return std::equal(A.begin(), A.begin() + nombre, B.begin(), std::not_fn(ACondition));
}

}  // namespace

void TMethodesBitSet::Clear(Mots AEnsemble, Cardinal ANbBits) {
    std::fill_n(AEnsemble.begin(), NombreMots(ANbBits), 0);
}

void TMethodesBitSet::Fill(Word APremier, Word ADernier, Mots AEnsemble, Cardinal ANbBits) {
    Clear(AEnsemble, ANbBits);
    // A Cardinal counter can go past the largest Word and end the loop. ANbBits limits the
    // clearing only: ADernier must itself lie within the array.
    for (Cardinal membre = APremier; membre <= ADernier; ++membre)
        IncludeBit(Word(membre), AEnsemble);
}

void TMethodesBitSet::DoUnionWith(VueMots A, VueMots B, Mots ADest, Cardinal ANbBits) {
    Combiner(A, B, ADest, ANbBits, std::bit_or());
}
void TMethodesBitSet::SubstractWith(VueMots A, VueMots B, Mots ADest, Cardinal ANbBits) {
    Combiner(A, B, ADest, ANbBits, [](Cardinal a, Cardinal b) { return a & ~b; });
}
void TMethodesBitSet::DoIntersectionWith(VueMots A, VueMots B, Mots ADest, Cardinal ANbBits) {
    Combiner(A, B, ADest, ANbBits, std::bit_and());
}
void TMethodesBitSet::DoXORWith(VueMots A, VueMots B, Mots ADest, Cardinal ANbBits) {
    Combiner(A, B, ADest, ANbBits, std::bit_xor());
}

bool TMethodesBitSet::IsEmpty(VueMots AEnsemble, Cardinal ANbBits) {
    return std::all_of(AEnsemble.begin(), AEnsemble.begin() + NombreMots(ANbBits), std::logical_not());
}
bool TMethodesBitSet::IntersectWith(VueMots A, VueMots B, Cardinal ANbBits) {
    return !AucunePaire(A, B, ANbBits, std::bit_and());
}
bool TMethodesBitSet::IsEqualTo(VueMots A, VueMots B, Cardinal ANbBits) {
    return AucunePaire(A, B, ANbBits, std::not_equal_to());
}
bool TMethodesBitSet::IsSubsetOf(VueMots A, VueMots B, Cardinal ANbBits) {
    // A bit of A that B lacks survives the mask: 5 and 7 give 0, but 5 and 4 give 1, hence no
    // subset.
    return AucunePaire(A, B, ANbBits, [](Cardinal a, Cardinal b) { return a & ~b; });
}

Cardinal TMethodesBitSet::BitCount(VueMots AEnsemble, Cardinal ANbBits) {
    Cardinal nombre = 0;
    for (Cardinal mot : AEnsemble.first(NombreMots(ANbBits)))
        nombre += Cardinal(std::popcount(mot));
    return nombre;
}

Cardinal TMethodesBitSet::FirstBit(VueMots AEnsemble) {
    for (std::size_t i = 0; i < AEnsemble.size(); ++i) {
        // The lowest word that isn't zero decides: for {0, 8} it is 32 + 3 = 35.
        if (AEnsemble[i])
            return Cardinal(i * 32) + Cardinal(std::countr_zero(AEnsemble[i]));
    }
    return 0;
}

Cardinal TMethodesBitSet::LastBit(VueMots AEnsemble) {
    // The test comes before the decrement, so the unsigned index stops after word 0. For {0, 8},
    // bit_width gives 4, hence 32 + 4 - 1 = 35.
    for (std::size_t i = AEnsemble.size(); i-- > 0;) {
        if (AEnsemble[i])
            return Cardinal(i * 32) + Cardinal(std::bit_width(AEnsemble[i])) - 1;
    }
    return 0;
}

Chaine TMethodesBitSet::TraceDebug(BitSet ABitSet) {
    TTexteIntervalles texte;
    for (Cardinal membre = 0; membre < ABitSet.size(); ++membre) {
        if (ABitSet[membre])
            texte.Ajouter(membre);
    }
    return texte.Terminer();
}
