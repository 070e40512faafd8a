#pragma once
// Lists: values in the order in which they were added, repeated or not, copied and compared like numbers.
//
// Whatever expects a list also takes values: liste.Append({1, 2}), liste = numeros. Searching for an absent value
// answers -(Count + 1), which isn't always -1.
#include "foundation/containers/SuiteValeurs.h"

template <class X>
class Liste : public SuiteValeurs<X> {
    using Base = SuiteValeurs<X>;
    using Base::Ecrits;
    using Base::Lus;

public:
    // Negative when the first comes before the second, 0 when either may. An empty one stands for the natural order.
    using TypeMethodeComparaisonListe = std::function<Integer(const X&, const X&)>;

    Liste() = default;
    Liste(std::vector<X> AValeurs) : Base(std::move(AValeurs)) {}
    Liste(std::span<const X> AValeurs) : Base(std::vector<X>(AValeurs.begin(), AValeurs.end())) {}
    Liste(std::initializer_list<X> AValeurs) : Base(std::vector<X>(AValeurs)) {}
    void Assign(Liste AValeurs) { *this = std::move(AValeurs); }

    using Base::operator[];
    X& operator[](Integer APosition) { return Ecrits()[this->Indice(APosition)]; }

    void Append(const X& AValeur) { this->Inserer(Lus().size(), AValeur); }
    void Append(Liste AValeurs) { Insert(this->Count(), std::move(AValeurs)); }
    void Append(std::initializer_list<X> AValeurs) { Append(Liste(AValeurs)); }
    // Appends the values that the list didn't hold before the call, in ascending order.
    void AddNoDup(Liste AValeurs);
    void Insert(Integer APosition, const X& AValeur) { this->Inserer(this->Borne(APosition), AValeur); }
    void Insert(Integer APosition, Liste AValeurs);
    // The elements between move one place towards APos1.
    void MovePos(Integer APos1, Integer APos2);

    using Base::Delete;
    // APositions ascend; those that don't, and all after them, are left out.
    void Delete(const std::vector<Integer>& APositions);
    // Answers the position at which the value stood.
    Integer RemoveOnce(const X& AValeur, bool AFromEnd = false);
    void RemoveEvery(Liste AValeurs, bool AFromEnd = false);  // each once
    Integer RemoveAll(X AValeur);                             // answers how many there were

    Integer IndexOf(const X& AValeur, Integer ADebut = 0) const;
    Integer LastIndexOf(const X& AValeur, Integer AApresFin = 0) const;
    bool Contains(const X& AValeur) const { return IndexOf(AValeur) >= 0; }
    bool Find(const X& AValeur, Integer& APosition) const { return (APosition = IndexOf(AValeur)) >= 0; }

    bool operator==(const Liste& AAutre) const { return Lus() == AAutre.Lus(); }
    Liste operator+(const Liste& AAutre) const;

    // Equivalent elements keep their order.
    void SortInPlace(const TypeMethodeComparaisonListe& AComparer = {});
    // The positions of the elements in sorted order, for ApplyIndex.
    std::vector<Integer> GetSort(const TypeMethodeComparaisonListe& AComparer = {}) const;
    void ApplyIndex(const std::vector<Integer>& APositions);
};

template <class X>
void Liste<X>::AddNoDup(Liste AValeurs) {
    std::vector<X> presentes = Lus();
    std::sort(presentes.begin(), presentes.end(), std::less<X>());
    AValeurs.SortInPlace();
    for (const X& valeur : AValeurs) {
        if (!std::binary_search(presentes.begin(), presentes.end(), valeur, std::less<X>()))
            Append(valeur);
    }
}

template <class X>
void Liste<X>::Insert(Integer APosition, Liste AValeurs) {
    std::vector<X>& valeurs = Ecrits();
    valeurs.insert(valeurs.begin() + std::ptrdiff_t(this->Borne(APosition)), AValeurs.Lus().begin(),
                   AValeurs.Lus().end());
}

template <class X>
void Liste<X>::MovePos(Integer APos1, Integer APos2) {
    auto origine = Ecrits().begin() + APos1, arrivee = Ecrits().begin() + APos2;
    if (origine < arrivee)
        std::rotate(origine, origine + 1, arrivee + 1);
    else
        std::rotate(arrivee, origine, origine + 1);
}

template <class X>
void Liste<X>::Delete(const std::vector<Integer>& APositions) {
    std::vector<X> restants;
    auto suivante = APositions.begin();
    for (Integer i = 0; i < this->Count(); ++i) {
        if (suivante != APositions.end() && *suivante == i)
            ++suivante;
        else
            restants.push_back(this->GetVal(i));
    }
    this->Remplacer(std::move(restants));
}

template <class X>
Integer Liste<X>::RemoveOnce(const X& AValeur, bool AFromEnd) {
    Integer position = AFromEnd ? LastIndexOf(AValeur) : IndexOf(AValeur);
    if (position >= 0)
        Delete(position);
    return position;
}

template <class X>
void Liste<X>::RemoveEvery(Liste AValeurs, bool AFromEnd) {
    for (const X& valeur : AValeurs)
        RemoveOnce(valeur, AFromEnd);
}

template <class X>
Integer Liste<X>::RemoveAll(X AValeur) {
    return Integer(std::erase(Ecrits(), AValeur));
}

template <class X>
Integer Liste<X>::IndexOf(const X& AValeur, Integer ADebut) const {
    auto trouve = std::find(Lus().begin() + std::ptrdiff_t(this->Borne(ADebut)), Lus().end(), AValeur);
    return trouve == Lus().end() ? ~this->Count() : Integer(trouve - Lus().begin());
}

template <class X>
Integer Liste<X>::LastIndexOf(const X& AValeur, Integer AApresFin) const {
    for (std::size_t i = this->BorneFin(AApresFin); i-- > 0;) {
        if (Lus()[i] == AValeur)
            return Integer(i);
    }
    return ~this->Count();
}

template <class X>
Liste<X> Liste<X>::operator+(const Liste& AAutre) const {
    Liste resultat = *this;
    resultat.Append(AAutre);
    return resultat;
}

template <class X>
void Liste<X>::SortInPlace(const TypeMethodeComparaisonListe& AComparer) {
    std::vector<X>& valeurs = Ecrits();
    // The stable sort also bears a method that contradicts itself.
    if (AComparer)
        std::stable_sort(valeurs.begin(), valeurs.end(), [&](const X& g, const X& d) { return AComparer(g, d) < 0; });
    else
        std::sort(valeurs.begin(), valeurs.end(), std::less<X>());
}

template <class X>
std::vector<Integer> Liste<X>::GetSort(const TypeMethodeComparaisonListe& AComparer) const {
    std::vector<Integer> positions(Lus().size());
    for (std::size_t i = 0; i < positions.size(); ++i)
        positions[i] = Integer(i);
    std::stable_sort(positions.begin(), positions.end(), [&](Integer AGauche, Integer ADroite) {
        const X &gauche = this->GetVal(AGauche), &droite = this->GetVal(ADroite);
        return AComparer ? AComparer(gauche, droite) < 0 : std::less<X>()(gauche, droite);
    });
    return positions;
}

template <class X>
void Liste<X>::ApplyIndex(const std::vector<Integer>& APositions) {
    std::vector<X> resultat;
    resultat.reserve(APositions.size());
    for (Integer position : APositions)
        resultat.push_back(this->GetVal(position));
    this->Remplacer(std::move(resultat));
}

class TObjet;
using TypeListeCardinal = Liste<Cardinal>;
using TypeListeInteger = Liste<Integer>;
using TypeListeString = Liste<Chaine>;
using TypeListeObjet = Liste<TObjet*>;  // owning nothing

extern template class Liste<Cardinal>;
extern template class Liste<Integer>;
extern template class Liste<Chaine>;
extern template class Liste<TObjet*>;
