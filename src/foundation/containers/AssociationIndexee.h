#pragma once
// An association (Association.h) that is also ordered by its values, and in which a key may have several. It keeps each
// pair twice and owns no value. Both types have an order.
#include <set>

#include "platform/Types.h"

template <class K, class V>
class AssociationIndexee {
public:
    explicit AssociationIndexee(V AValeurDefaut = {}, bool AClesUniques = true)
        : FValeurDefaut(std::move(AValeurDefaut)), FClesUniques(AClesUniques) {}

    // Of the key's first value.
    const V& GetValeur(const K& ACle) const {
        auto paire = FParCle.lower_bound(Premier<K>{ACle});
        return paire != FParCle.end() && paire->first == ACle ? paire->second : FValeurDefaut;
    }
    void SetValeur(K ACle, V AValeur) {
        Retirer(ACle, V(GetValeur(ACle)));
        if (AValeur != FValeurDefaut)
            Ajouter(std::move(ACle), std::move(AValeur));
    }

    // Of one pair. Where keys are unique a new value replaces the old one; the default value removes them all.
    bool GetAssocies(const K& ACle, const V& AValeur) const { return FParCle.contains(std::pair(ACle, AValeur)); }
    void SetAssocies(K ACle, V AValeur, bool AAssocier) {
        if (AValeur == FValeurDefaut)
            DissocierCle(ACle);
        else if (!AAssocier)
            Retirer(ACle, AValeur);
        else if (FClesUniques)
            SetValeur(std::move(ACle), std::move(AValeur));
        else
            Ajouter(std::move(ACle), std::move(AValeur));
    }

    Integer GetNombre() const { return Integer(FClesUniques ? FParCle.size() : Cles().size()); }  // of keys
    bool ContientCle(const K& ACle) const { return FParCle.contains(Premier<K>{ACle}); }
    // Answers how many pairs went.
    Integer DissocierCle(K ACle) {
        Integer nombre = 0;
        for (; ContientCle(ACle); ++nombre)
            Retirer(ACle, V(GetValeur(ACle)));
        return nombre;
    }
    void Vider() {
        FParCle.clear();
        FParValeur.clear();
        ViderSuppressionsDifferees();
    }

    // Pairs to remove later, all at once. The default value stands for all those of the key.
    void AjouterSuppressionDifferee(K ACle, V AValeur) {
        FSuppressionsDifferees.emplace_back(std::move(ACle), std::move(AValeur));
    }
    void ViderSuppressionsDifferees() { FSuppressionsDifferees.clear(); }
    // Answers how many pairs went.
    Integer AppliquerSuppressionsDifferees() {
        std::size_t avant = FParCle.size();
        for (const auto& [cle, valeur] : std::exchange(FSuppressionsDifferees, {}))
            SetAssocies(cle, valeur, false);
        return Integer(avant - FParCle.size());
    }

    // Copies in ascending order, so that a loop over them may change the association. Each key and each value comes once.
    std::vector<std::pair<K, V>> Paires() const { return {FParCle.begin(), FParCle.end()}; }
    std::vector<K> Cles() const { return Distincts(FParCle); }
    std::vector<V> Valeurs() const { return Distincts(FParValeur); }

private:
    // Stands for all pairs that begin with it.
    template <class T>
    struct Premier {
        const T& Valeur;
        friend bool operator<(const Premier& AGauche, const std::pair<K, V>& A) { return AGauche.Valeur < A.first; }
        friend bool operator<(const std::pair<K, V>& A, const Premier& ADroite) { return A.first < ADroite.Valeur; }
    };

    void Ajouter(K ACle, V AValeur) {
        FParCle.emplace(ACle, AValeur);
        FParValeur.emplace(std::move(AValeur), std::move(ACle));
    }
    void Retirer(const K& ACle, const V& AValeur) {
        FParValeur.erase(std::pair(AValeur, ACle));
        FParCle.erase(std::pair(ACle, AValeur));
    }
    static auto Distincts(const auto& APaires) {
        std::vector<decltype(APaires.begin()->first)> distincts;
        for (const auto& paire : APaires) {
            if (distincts.empty() || distincts.back() != paire.first)
                distincts.push_back(paire.first);
        }
        return distincts;
    }

    V FValeurDefaut;
    bool FClesUniques;
    std::set<std::pair<K, V>, std::less<>> FParCle;
    std::set<std::pair<V, K>> FParValeur;
    std::vector<std::pair<K, V>> FSuppressionsDifferees;
};
