#pragma once
// A group of preferences declares each of them in one line, with its default, and knows whether any has changed since
// it was last saved:
//
//     struct TParametresUtilisateurSelectionTri : TPreferences {
//         using TPreferences::TPreferences;
//         Preference<Cardinal> RangTri1SelectionMatiere{*this, 0};
//     };
//
//     tri.RangTri1SelectionMatiere = 2;  // tri.SontModifies(), and so are those of its owner
#include "foundation/events/PublishSubscribeStd.h"

struct TParametresUtilisateurUtilitaire {
    // The path under which a change of a preference is published.
    static TableauChaine Evenement(TypeOperation AOperation, VueChaine ANomParametre);
};

class TPreferences {
public:
    explicit TPreferences(TPreferences* AProprietaire = nullptr);
    TPreferences(const TPreferences&) = delete;
    virtual ~TPreferences() = default;

    // Of this group or of one that it owns; false clears them all.
    virtual bool SontModifies() const;
    virtual void SetSontModifies(bool AModifies);

    // Not owned; the groups that this one owns take it too.
    void SetPublisher(TPublisherStd* APublisher);
    TPublisherStd* Publisher() const { return FPublisher; }

protected:
    void Publier(VueChaine ANomParametre, const void* AValeur) const;

private:
    template <class T>
    friend class Preference;

    bool FSontModifies = false;
    TPublisherStd* FPublisher = nullptr;
    std::vector<TPreferences*> FParties;
};

template <class T>
class Preference {
public:
    // What only some have.
    struct Options {
        std::function<T(T)> Normaliser;  // gives a new value the form in which it is kept
        const Char* Cle = nullptr;       // under which each assignment is published
        bool SansComparer = false;       // the same value again is a change
    };

    Preference(TPreferences& AGroupe, T ADefaut = {}, Options AOptions = {})
        : FGroupe(AGroupe), FOptions(std::move(AOptions)), FValeur(std::move(ADefaut)) {}
    Preference(const Preference&) = delete;

    const T& Get() const { return FValeur; }
    operator const T&() const { return FValeur; }

    Preference& operator=(T AValeur) {
        if (FOptions.Normaliser)
            AValeur = FOptions.Normaliser(std::move(AValeur));
        if (FOptions.SansComparer || !(AValeur == FValeur))
            FGroupe.FSontModifies = true;
        FValeur = std::move(AValeur);
        if (FOptions.Cle)
            FGroupe.Publier(FOptions.Cle, &FValeur);
        return *this;
    }

    // One element of a preference that is an array.
    template <class I>
    const auto& operator[](I AIndice) const {
        return FValeur[AIndice];
    }
    template <class I, class E>
    void Set(I AIndice, E AElement) {
        T valeur = FValeur;
        valeur[AIndice] = std::move(AElement);
        *this = std::move(valeur);
    }

    // The value itself, for what is read from a stream: a change there is neither limited, noted nor published.
    T& Champ() { return FValeur; }

private:
    TPreferences& FGroupe;
    const Options FOptions;
    T FValeur;
};

template <class E, class T>
Tableau<E, T> TableauDe(const T& AValeur) {
    Tableau<E, T> tableau;
    std::ranges::fill(tableau.Valeurs, AValeur);
    return tableau;
}
