#pragma once
// Sorted sets: distinct values in ascending order, copied, compared and combined like numbers.
//
// Whatever expects a set also takes values in any order, repeated or not: ens.Add({5, 1, 3}), ens = numeros. The order
// operators tell subsets: {1} < {1, 2}, while {1} and {2} are in no order. CompareTotal orders all sets.
#include "foundation/containers/Dichotomie.h"
#include "foundation/containers/SuiteValeurs.h"

template <class X>
class EnsembleTrie : public SuiteValeurs<X> {
    using Base = SuiteValeurs<X>;
    using Base::Ecrits;
    using Base::Lus;

public:
    using typename Base::TypeMethodeFiltre;

    EnsembleTrie() = default;
    EnsembleTrie(std::vector<X> AValeurs);
    EnsembleTrie(std::span<const X> AValeurs) : EnsembleTrie(std::vector<X>(AValeurs.begin(), AValeurs.end())) {}
    EnsembleTrie(std::initializer_list<X> AValeurs) : EnsembleTrie(std::vector<X>(AValeurs)) {}
    void Assign(EnsembleTrie AValeurs) { *this = std::move(AValeurs); }

    // False, changing nothing, when the value is there already. Ascending values go in without a search.
    bool Add(const X& AValeur);
    // The numbers of values added and removed.
    Integer Add(const EnsembleTrie& AValeurs);
    Integer Add(std::initializer_list<X> AValeurs) { return Add(EnsembleTrie(AValeurs)); }
    bool Remove(const X& AValeur);
    Integer Remove(const EnsembleTrie& AValeurs);
    void Intersect(const EnsembleTrie& AValeurs) { *this = *this * AValeurs; }

    bool Contains(const X& AValeur) const {
        std::size_t position = Position(AValeur);
        return position < Lus().size() && !Avant(AValeur, Lus()[position]);
    }
    bool Intersects(const EnsembleTrie& AValeurs) const;
    // Whether the value is there; its position, or the one where it would go. Dichotomy looks from ABorneInf on.
    bool FindPos(const X& AValeur, Integer& APosition) const { return Dichotomy(AValeur, APosition, 0); }
    bool Dichotomy(const X& AValeur, Integer& AOuInserer, Integer ABorneInf) const;

    // The elements that the filter accepts, of the whole set or of a range.
    std::vector<X> GetItems(const TypeMethodeFiltre& AFiltre) const { return GetItems(0, 0, AFiltre); }
    std::vector<X> GetItems(Integer ADebut, Integer AApresFin, const TypeMethodeFiltre& AFiltre = {}) const;
    EnsembleTrie Extract(const TypeMethodeFiltre& AFiltre) const { return Extract(0, 0, AFiltre); }
    EnsembleTrie Extract(Integer ADebut, Integer AApresFin, const TypeMethodeFiltre& AFiltre = {}) const {
        return DejaTrie(GetItems(ADebut, AApresFin, AFiltre));
    }

    EnsembleTrie operator+(const EnsembleTrie& AAutre) const;
    EnsembleTrie operator-(const EnsembleTrie& AAutre) const;
    EnsembleTrie operator*(const EnsembleTrie& AAutre) const;
    EnsembleTrie operator^(const EnsembleTrie& AAutre) const;  // what stands in one of the two only

    bool operator==(const EnsembleTrie& AAutre) const { return Lus() == AAutre.Lus(); }
    bool operator<=(const EnsembleTrie& AAutre) const;
    bool operator<(const EnsembleTrie& AAutre) const { return this->Count() < AAutre.Count() && *this <= AAutre; }
    bool operator>=(const EnsembleTrie& AAutre) const { return AAutre <= *this; }
    bool operator>(const EnsembleTrie& AAutre) const { return AAutre < *this; }

private:
    static bool Avant(const X& AGauche, const X& ADroite) { return std::less<X>()(AGauche, ADroite); }
    static EnsembleTrie DejaTrie(std::vector<X> AValeurs) {
        EnsembleTrie resultat;
        resultat.Remplacer(std::move(AValeurs));
        return resultat;
    }
    std::size_t Position(const X& AValeur, std::size_t ADebut = 0) const {
        return Dichotomie(ADebut, Lus().size(), [&](std::size_t i) { return Avant(Lus()[i], AValeur); });
    }
    // Walks both sets in order with one of the standard set algorithms.
    template <class Algorithme>
    EnsembleTrie Fusionner(const EnsembleTrie& AAutre, Integer ATailleMax, Algorithme AAlgorithme) const;
};

template <class X>
EnsembleTrie<X>::EnsembleTrie(std::vector<X> AValeurs) : Base(std::move(AValeurs)) {
    auto enDesordre = [](const X& AGauche, const X& ADroite) { return !Avant(AGauche, ADroite); };
    if (std::adjacent_find(Lus().begin(), Lus().end(), enDesordre) == Lus().end())
        return;
    std::vector<X>& valeurs = Ecrits();
    std::sort(valeurs.begin(), valeurs.end(), Avant);
    valeurs.erase(std::unique(valeurs.begin(), valeurs.end(), enDesordre), valeurs.end());
}

template <class X>
bool EnsembleTrie<X>::Add(const X& AValeur) {
    std::size_t position = Lus().size();
    if (position && !Avant(Lus().back(), AValeur)) {
        position = Position(AValeur);
        if (!Avant(AValeur, Lus()[position]))
            return false;
    }
    this->Inserer(position, AValeur);
    return true;
}

template <class X>
Integer EnsembleTrie<X>::Add(const EnsembleTrie& AValeurs) {
    Integer avant = this->Count();
    *this = *this + AValeurs;
    return this->Count() - avant;
}

template <class X>
bool EnsembleTrie<X>::Remove(const X& AValeur) {
    Integer position;
    bool presente = FindPos(AValeur, position);
    if (presente)
        this->Delete(position);
    return presente;
}

template <class X>
Integer EnsembleTrie<X>::Remove(const EnsembleTrie& AValeurs) {
    Integer avant = this->Count();
    *this = *this - AValeurs;
    return avant - this->Count();
}

template <class X>
bool EnsembleTrie<X>::Intersects(const EnsembleTrie& AValeurs) const {
    return std::any_of(AValeurs.Lus().begin(), AValeurs.Lus().end(),
                       [this](const X& AValeur) { return Contains(AValeur); });
}

template <class X>
bool EnsembleTrie<X>::Dichotomy(const X& AValeur, Integer& AOuInserer, Integer ABorneInf) const {
    std::size_t position = Position(AValeur, std::size_t(ABorneInf));
    AOuInserer = Integer(position);
    return position < Lus().size() && !Avant(AValeur, Lus()[position]);
}

template <class X>
std::vector<X> EnsembleTrie<X>::GetItems(Integer ADebut, Integer AApresFin, const TypeMethodeFiltre& AFiltre) const {
    std::size_t debut = this->Borne(ADebut), fin = this->BorneFin(AApresFin);
    std::vector<X> resultat;
    for (std::size_t i = debut; i < fin; ++i) {
        if (!AFiltre || AFiltre(Lus()[i]))
            resultat.push_back(Lus()[i]);
    }
    return resultat;
}

template <class X>
template <class Algorithme>
EnsembleTrie<X> EnsembleTrie<X>::Fusionner(const EnsembleTrie& AAutre, Integer ATailleMax,
                                           Algorithme AAlgorithme) const {
    std::vector<X> resultat(static_cast<std::size_t>(ATailleMax));
    resultat.erase(
        AAlgorithme(Lus().begin(), Lus().end(), AAutre.Lus().begin(), AAutre.Lus().end(), resultat.begin(), Avant),
        resultat.end());
    return DejaTrie(std::move(resultat));
}

template <class X>
EnsembleTrie<X> EnsembleTrie<X>::operator+(const EnsembleTrie& AAutre) const {
    return Fusionner(AAutre, this->Count() + AAutre.Count(), [](auto... A) { return std::set_union(A...); });
}

template <class X>
EnsembleTrie<X> EnsembleTrie<X>::operator*(const EnsembleTrie& AAutre) const {
    return Fusionner(AAutre, std::min(this->Count(), AAutre.Count()),
                     [](auto... A) { return std::set_intersection(A...); });
}

template <class X>
EnsembleTrie<X> EnsembleTrie<X>::operator^(const EnsembleTrie& AAutre) const {
    return Fusionner(AAutre, this->Count() + AAutre.Count(),
                     [](auto... A) { return std::set_symmetric_difference(A...); });
}

template <class X>
EnsembleTrie<X> EnsembleTrie<X>::operator-(const EnsembleTrie& AAutre) const {
    EnsembleTrie resultat;
    Integer position = 0;
    for (const X& valeur : Lus()) {
        if (!AAutre.Dichotomy(valeur, position, position))
            resultat.Ecrits().push_back(valeur);
    }
    return resultat;
}

template <class X>
bool EnsembleTrie<X>::operator<=(const EnsembleTrie& AAutre) const {
    Integer position = 0;
    return this->Count() <= AAutre.Count() && std::all_of(Lus().begin(), Lus().end(), [&](const X& AValeur) {
               return AAutre.Dichotomy(AValeur, position, position);
           });
}

class TObjet;
using TypeEnsembleCardinal = EnsembleTrie<Cardinal>;
using TypeEnsembleInteger = EnsembleTrie<Integer>;
using TypeEnsembleString = EnsembleTrie<Chaine>;
using TypeEnsembleDateTime = EnsembleTrie<TDateTime>;
using TypeEnsembleObjet = EnsembleTrie<TObjet*>;  // by address, owning nothing

extern template class EnsembleTrie<Cardinal>;
extern template class EnsembleTrie<Integer>;
extern template class EnsembleTrie<Chaine>;
extern template class EnsembleTrie<TDateTime>;
extern template class EnsembleTrie<TObjet*>;
