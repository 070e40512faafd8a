#pragma once
// The weeks in which something holds, numbered 1 to 52 from the first date of the planning year: a 64-bit integer whose
// bit n is week n, so that combining domains costs what combining integers costs.
//
// Stored data may hold bits that are no weeks, 0 and 53 to 63. They are kept, and ignored by operators, counts, loops
// and texts; the operations that see them say so.
#include <bit>

#include "foundation/objects/Description.h"

// The bits of an integer that are set, the lowest first: for (Cardinal bit : BitsPresents(x)).
class BitsPresents {
public:
    struct Iterateur {
        UInt64 Reste;

        constexpr Cardinal operator*() const { return Cardinal(std::countr_zero(Reste)); }
        constexpr Iterateur& operator++() { return Reste &= Reste - 1, *this; }
        constexpr bool operator==(const Iterateur&) const = default;
    };

    constexpr explicit BitsPresents(UInt64 ABits) : FBits(ABits) {}
    constexpr Iterateur begin() const { return {FBits}; }
    constexpr Iterateur end() const { return {0}; }

private:
    UInt64 FBits;
};

class TypeDomaine {
public:
    static constexpr Cardinal DerniereSemaineAnnee = 52;
    static constexpr UInt64 Masque = 0x001F'FFFF'FFFF'FFFE;

    constexpr TypeDomaine() = default;
    constexpr TypeDomaine(std::initializer_list<Cardinal> ASemaines) {
        for (Cardinal semaine : ASemaines)
            AjouterSemaine(semaine);
    }
    // The stored form, taken and given as it is.
    static constexpr TypeDomaine DepuisBits(UInt64 ABits) {
        TypeDomaine resultat;
        resultat.FBits = ABits;
        return resultat;
    }
    constexpr UInt64 EnBits() const { return FBits; }

    friend constexpr bool operator==(TypeDomaine A, TypeDomaine B) { return !((A.FBits ^ B.FBits) & Masque); }
    // Inclusion: no order for sorting.
    friend constexpr bool operator<=(TypeDomaine A, TypeDomaine B) { return !(A.FBits & ~B.FBits & Masque); }
    friend constexpr bool operator>=(TypeDomaine A, TypeDomaine B) { return B <= A; }
    friend constexpr TypeDomaine operator+(TypeDomaine A, TypeDomaine B) {
        return DepuisBits((A.FBits | B.FBits) & Masque);
    }
    friend constexpr TypeDomaine operator-(TypeDomaine A, TypeDomaine B) {
        return DepuisBits(A.FBits & ~B.FBits & Masque);
    }
    friend constexpr TypeDomaine operator*(TypeDomaine A, TypeDomaine B) {
        return DepuisBits(A.FBits & B.FBits & Masque);
    }
    constexpr bool EstDisjoint(TypeDomaine ADomaine) const { return !(FBits & ADomaine.FBits & Masque); }

    // The weeks in ascending order, without memory: for (Cardinal semaine : domaine).
    constexpr BitsPresents::Iterateur begin() const { return {FBits & Masque}; }
    constexpr BitsPresents::Iterateur end() const { return {0}; }

    constexpr Integer NombreSemaines() const { return std::popcount(FBits & Masque); }
    // 0 when there is none. The first may be one of the bits 53 to 55.
    constexpr Cardinal PremiereSemaine() const {
        UInt64 bits = FBits & BitsDeSemaine;
        return bits ? Cardinal(std::countr_zero(bits)) : 0;
    }
    constexpr Cardinal DerniereSemaine() const {
        UInt64 bits = FBits & Masque;
        return bits ? Cardinal(std::bit_width(bits) - 1) : 0;
    }

    // These see the bits that are no weeks.
    constexpr bool EstVide() const { return !FBits; }
    constexpr bool Contient(Cardinal ASemaine) const { return ASemaine <= DernierBit && FBits >> ASemaine & 1; }
    constexpr void AjouterSemaine(Cardinal ASemaine) {
        if (ASemaine <= DernierBit)
            FBits |= UInt64(1) << ASemaine;
    }
    constexpr void EnleverSemaine(Cardinal ASemaine) {
        if (ASemaine <= DernierBit)
            FBits &= ~(UInt64(1) << ASemaine);
    }
    std::vector<Integer> ToDynArray() const;

    constexpr void Vider() { FBits = 0; }
    constexpr void AjouterDomaine(TypeDomaine ADomaine) { *this = *this + ADomaine; }
    constexpr void EnleverDomaine(TypeDomaine ADomaine) { *this = *this - ADomaine; }
    // Both bounds included; nothing when the second is smaller.
    constexpr void AjouterIntervalle(Cardinal ASemaineDebut, Cardinal ASemaineFin) {
        if (ASemaineDebut <= ASemaineFin)
            AjouterDomaine(Intervalle(ASemaineDebut, ASemaineFin));
    }

    // "[1..5,7,9..10]". Reading answers false for anything else, and keeps the weeks read until then.
    Chaine ToString() const;
    bool FromString(VueChaine AChaine);

    static constexpr Int64 Comparer(TypeDomaine A, TypeDomaine B) {
        return Int64(A.FBits & Masque) - Int64(B.FBits & Masque);
    }

private:
    static constexpr Cardinal DernierBit = 55;
    static constexpr UInt64 BitsDeSemaine = 0x00FF'FFFF'FFFF'FFFE;

    static constexpr TypeDomaine Intervalle(Cardinal ADebut, Cardinal AFin) {
        UInt64 depuisDebut = ADebut <= DernierBit ? ~UInt64(0) << ADebut : 0;
        return DepuisBits(AFin < DernierBit ? depuisDebut & ~(~UInt64(0) << (AFin + 1)) : depuisDebut);
    }

    UInt64 FBits = 0;
};
ATTRIBUTS_TYPE(TypeDomaine)
DECRIRE_OPAQUE(TypeDomaine)

inline constexpr TypeDomaine DomaineAnnee = TypeDomaine::DepuisBits(TypeDomaine::Masque);
using TDomaineDynArray = std::vector<TypeDomaine>;

// Three orders, each -1, 0 or 1.
// Of records and indexes: the latest differing week decides, and the domain that has it comes last.
constexpr Integer ComparerDomaines(TypeDomaine A, TypeDomaine B) {
    Int64 difference = TypeDomaine::Comparer(A, B);
    return (difference > 0) - (difference < 0);
}
// Of associations: the earliest differing week decides, and the domain that has it comes first.
constexpr Integer ComparerDomainesCompat(TypeDomaine A, TypeDomaine B) {
    UInt64 differences = (A.EnBits() ^ B.EnBits()) & TypeDomaine::Masque;
    UInt64 premiere = differences & (~differences + 1);
    return !differences ? 0 : A.EnBits() & premiere ? -1 : 1;
}
// Of typed parameters: the whole stored forms as signed integers, the greater first.
constexpr Integer ComparerDomainesStockes(TypeDomaine A, TypeDomaine B) {
    Int64 a = Int64(A.EnBits()), b = Int64(B.EnBits());
    return (a < b) - (a > b);
}

// A set of months of the planning year: 1 is the first date's, 13 the one that closes a year begun in the middle of a
// month.
class TypeDomaineMensuel {
public:
    static constexpr Cardinal DernierMois = 13;

    constexpr TypeDomaineMensuel() = default;
    constexpr TypeDomaineMensuel(std::initializer_list<Cardinal> AMois) {
        for (Cardinal mois : AMois)
            AjouterMois(mois);
    }

    constexpr void AjouterMois(Cardinal AMois) {
        if (AMois >= 1 && AMois <= DernierMois)
            FBits = Word(FBits | 1 << AMois);
    }
    constexpr bool Contient(Cardinal AMois) const { return AMois <= DernierMois && FBits >> AMois & 1; }
    constexpr BitsPresents::Iterateur begin() const { return {FBits}; }
    constexpr BitsPresents::Iterateur end() const { return {0}; }
    constexpr bool operator==(const TypeDomaineMensuel&) const = default;

private:
    Word FBits = 0;
};

// A number for each week, reached by the week's number.
struct TypeIntegerParSemaine {
    std::array<Integer, TypeDomaine::DerniereSemaineAnnee> Valeurs = {};

    constexpr Integer& operator[](Cardinal ASemaine) { return Valeurs[ASemaine - 1]; }
    constexpr Integer operator[](Cardinal ASemaine) const { return Valeurs[ASemaine - 1]; }
    bool operator==(const TypeIntegerParSemaine&) const = default;
};
