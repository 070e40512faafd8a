#pragma once
// Mappings: the value of each key, in key order, copied like a number. A key stays until it is deleted, whatever its
// value; an absent one has the zero value.
#include "foundation/containers/EnsembleTrie.h"
#include "foundation/containers/Liste.h"
#include "foundation/containers/PairesTriees.h"

template <class K, class V>
class Mapping : public PairesTriees<K, V> {
    using Base = PairesTriees<K, V>;

public:
    using typename Base::VueCle;

    void SetValue(VueCle ACle, V AValeur) { Valeur(ACle) = std::move(AValeur); }
    const V& GetValue(VueCle ACle) const;
    // For an absent key, a list comes back empty and any other value as it was.
    bool TryGetValue(VueCle ACle, V& AValeur) const;
    void DelKey(VueCle ACle);
    void Clear() { this->Vider(); }

    Integer Count() const { return Integer(this->Nombre()); }
    bool HasKey(VueCle ACle) const { return this->Chercher(ACle); }
    // Positions in key order, -1 for an absent key.
    Integer IndexOf(VueCle ACle) const;
    const K& KeyOfIndex(Integer AIndice) const { return this->EnPosition(std::size_t(AIndice)).Cle; }
    const V& ValueOfIndex(Integer AIndice) const { return this->EnPosition(std::size_t(AIndice)).Valeur; }
    // The smallest key with that value. Looks at them all.
    bool HasValue(const V& AValeur, K& ACle) const;
    bool HasValue(const V& AValeur) const {
        K cle;
        return HasValue(AValeur, cle);
    }

    // Copies, which stay as they are while the mapping changes. By value, equal ones follow the order of their keys, and so
    // do all those of a type that has no order.
    std::vector<K> Keys(bool ATriParValeur = false, bool AReverse = false) const {
        return Extraire(&Base::Paire::Cle, ATriParValeur, AReverse);
    }
    std::vector<V> Values(bool ATriParValeur = false, bool AReverse = false) const {
        return Extraire(&Base::Paire::Valeur, ATriParValeur, AReverse);
    }

    // For values that are lists or sets of X.
    template <class X>
    void AddTo(VueCle ACle, X AElement);
    auto GetItems(VueCle ACle) const { return GetValue(ACle).Items(); }
    template <class X>
    bool Contains(VueCle ACle, const X& AElement) const {
        return GetValue(ACle).Contains(AElement);
    }

private:
    // Puts the zero value under an absent key.
    V& Valeur(VueCle ACle);
    template <class T>
    std::vector<T> Extraire(T Base::Paire::*AMembre, bool ATriParValeur, bool AReverse) const;
};

template <class K, class V>
const V& Mapping<K, V>::GetValue(VueCle ACle) const {
    static const V nulle{};
    const V* valeur = this->Chercher(ACle);
    return valeur ? *valeur : nulle;
}

template <class K, class V>
bool Mapping<K, V>::TryGetValue(VueCle ACle, V& AValeur) const {
    const V* valeur = this->Chercher(ACle);
    if (valeur)
        AValeur = *valeur;
    else if constexpr (requires { AValeur.Init(); })
        AValeur.Init();
    return valeur;
}

template <class K, class V>
V& Mapping<K, V>::Valeur(VueCle ACle) {
    std::size_t position;
    if (!this->Chercher(ACle, position))
        this->Inserer(position, ACle, {});
    return this->EnPosition(position).Valeur;
}

template <class K, class V>
void Mapping<K, V>::DelKey(VueCle ACle) {
    std::size_t position;
    if (this->Chercher(ACle, position))
        this->Retirer(position);
}

template <class K, class V>
Integer Mapping<K, V>::IndexOf(VueCle ACle) const {
    std::size_t position;
    return this->Chercher(ACle, position) ? Integer(position) : -1;
}

template <class K, class V>
bool Mapping<K, V>::HasValue(const V& AValeur, K& ACle) const {
    for (const auto& [cle, valeur] : *this) {
        if (valeur == AValeur) {
            ACle = cle;
            return true;
        }
    }
    return false;
}

template <class K, class V>
template <class X>
void Mapping<K, V>::AddTo(VueCle ACle, X AElement) {
    V& elements = Valeur(ACle);
    if constexpr (requires { elements.Append(AElement); })
        elements.Append(AElement);
    else
        elements.Add(AElement);
}

template <class K, class V>
template <class T>
std::vector<T> Mapping<K, V>::Extraire(T Base::Paire::*AMembre, bool ATriParValeur, bool AReverse) const {
    std::vector<const typename Base::Paire*> paires;
    for (const auto& paire : *this)
        paires.push_back(&paire);
    if (ATriParValeur) {
        std::stable_sort(paires.begin(), paires.end(), [](auto* AGauche, auto* ADroite) {
            const V &gauche = AGauche->Valeur, &droite = ADroite->Valeur;
            if constexpr (requires { V::CompareTotal(gauche, droite); })
                return V::CompareTotal(gauche, droite) < 0;
            else if constexpr (requires { gauche < droite; })
                return std::less<V>()(gauche, droite);
            else
                return false;
        });
    }
    if (AReverse)
        std::reverse(paires.begin(), paires.end());
    std::vector<T> resultat;
    resultat.reserve(paires.size());
    for (auto* paire : paires)
        resultat.push_back(paire->*AMembre);
    return resultat;
}

// Who uses their mappings includes these two.
class TypeDomaine;
struct TypeInfosPositionCours;

using MappingCardinalInteger = Mapping<Cardinal, Integer>;
using MappingIntegerInteger = Mapping<Integer, Integer>;
using MappingCardinalCardinal = Mapping<Cardinal, Cardinal>;
using MappingCardinalDomaine = Mapping<Cardinal, TypeDomaine>;
using SupMappingCardinalInfosPositionCours = Mapping<Cardinal, TypeInfosPositionCours>;
template <class T>
using MappingStringObject = Mapping<Chaine, T*>;  // owning nothing
using MappingCardinalListeCardinal = Mapping<Cardinal, TypeListeCardinal>;
using MappingInt64ListeInteger = Mapping<Int64, TypeListeInteger>;
using MappingCardinalEnsembleCardinal = Mapping<Cardinal, TypeEnsembleCardinal>;
