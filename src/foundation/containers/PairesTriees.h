#pragma once
// What associations and mappings share: pairs under distinct keys, found by a binary search and walked in key order:
//
//     for (const auto& [cle, valeur] : association)
//
// The loop goes by position: adding or removing a key inside it shifts those that follow.
//
// Keeping the order moves 4-byte numbers only, and the place of a removed pair serves the next one. A reference to a pair
// lasts until the next key is added.
#include "foundation/containers/Dichotomie.h"

template <class K, class V>
class PairesTriees {
public:
    // How a key is passed: a text needs no string of its own to be looked for.
    using VueCle = std::conditional_t<std::is_same_v<K, Chaine>, VueChaine, const K&>;

    struct Paire {
        K Cle;
        V Valeur;
    };
    class Iterateur {
    public:
        using value_type = Paire;
        using difference_type = std::ptrdiff_t;

        const Paire& operator*() const { return FSuite->EnPosition(FPosition); }
        const Paire* operator->() const { return &**this; }
        Iterateur& operator++() { return ++FPosition, *this; }
        bool operator==(const Iterateur& AAutre) const { return Borne() == AAutre.Borne(); }

    private:
        friend PairesTriees;
        Iterateur(const PairesTriees* ASuite, std::size_t APosition) : FSuite(ASuite), FPosition(APosition) {}
        std::size_t Borne() const { return std::min(FPosition, FSuite->Nombre()); }

        const PairesTriees* FSuite;
        std::size_t FPosition;
    };

    Iterateur begin() const { return {this, 0}; }
    Iterateur end() const { return {this, std::numeric_limits<std::size_t>::max()}; }

protected:
    std::size_t Nombre() const { return FParCle.size(); }
    const Paire& EnPosition(std::size_t APosition) const { return FPaires[FParCle[APosition]]; }
    Paire& EnPosition(std::size_t APosition) { return FPaires[FParCle[APosition]]; }

    // Whether the key is there; its position in key order, or the one where it would go.
    bool Chercher(VueCle ACle, std::size_t& APosition) const {
        std::less<> avant;
        APosition = Dichotomie(0, Nombre(), [&](std::size_t i) { return avant(EnPosition(i).Cle, ACle); });
        return APosition < Nombre() && !avant(ACle, EnPosition(APosition).Cle);
    }
    const V* Chercher(VueCle ACle) const {
        std::size_t position;
        return Chercher(ACle, position) ? &EnPosition(position).Valeur : nullptr;
    }

    void Inserer(std::size_t APosition, VueCle ACle, V AValeur);
    // Answers the value that was there.
    V Retirer(std::size_t APosition);
    void Vider();

private:
    std::vector<Paire> FPaires;
    std::vector<Cardinal> FLibres;  // places without a pair
    std::vector<Cardinal> FParCle;  // places of the pairs, in the order of their keys
};

template <class K, class V>
void PairesTriees<K, V>::Inserer(std::size_t APosition, VueCle ACle, V AValeur) {
    Paire paire{K(ACle), std::move(AValeur)};  // first: the key may lie in a pair that is about to move
    if (FLibres.empty()) {
        FLibres.push_back(Cardinal(FPaires.size()));
        FPaires.emplace_back();
    }
    FPaires[FLibres.back()] = std::move(paire);
    FParCle.insert(FParCle.begin() + std::ptrdiff_t(APosition), FLibres.back());
    FLibres.pop_back();
}

template <class K, class V>
V PairesTriees<K, V>::Retirer(std::size_t APosition) {
    FLibres.push_back(FParCle[APosition]);
    FParCle.erase(FParCle.begin() + std::ptrdiff_t(APosition));
    return std::exchange(FPaires[FLibres.back()], {}).Valeur;
}

template <class K, class V>
void PairesTriees<K, V>::Vider() {
    // The values go last: what frees itself may still ask for others.
    FParCle.clear();
    FLibres.clear();
    FPaires.clear();
}
