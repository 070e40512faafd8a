#pragma once
// The parameter blocks of a planning: its time grid, its configuration, its sites and so on. A block declares each of
// its parameters in one line, with all that is its own:
//
//     class TParametresStatutProfesseur : public TParametresBaseSy {
//         CLASSE(TParametresStatutProfesseur, TParametresBaseSy)
//     public:
//         Reglage<Integer> T3Min{*this, 3, "T3MIN", 18450};
//         Reglage<Boolean> Actif{*this, 9, "ACTIF", false, {.Cle = u"ACTIF"}};
//     };
//
//     bloc.T3Min = 18000;  // open transactions keep a copy, the other peers are told, and so are the subscribers
//
// What no member can hold, a list of texts for instance, has a setter of its own, written with Modifier and Publier.
#include <variant>

#include "serialisation/parameters/DictionnaireParametres.h"
#include "serialisation/parameters/ParametresBase.h"

class Reglage_;

class TParametresBaseSy : public TParametresBase {
    CLASSE(TParametresBaseSy, TParametresBase)
public:
    // Both see to the parameters declared as members; a block adds what it has besides.
    void Initialiser() override;
    void Affecter(Integer AIndex, const TDictionnaireParametres& AParametres) override;

private:
    friend class Reglage_;

    std::vector<Reglage_*> FReglages;
};

// The number of a parameter of whose changes the other peers aren't told, and which they can't change.
constexpr Integer SansNumero = -1;

// What only some parameters have.
struct OptionsReglage {
    const Char* Cle = nullptr;     // under which changes are published
    bool SansComparer = false;     // the same value again is a change
    bool ToujoursPublier = false;  // even when nothing changes
    // Of parameters that share a number: the name of the value in a change, and the rank that tells whose it is, sent under
    // a name and as a type of its own.
    const Char* Nom = u"";
    const Char* NomRang = nullptr;
    std::variant<Cardinal, Integer> Rang = {};
};

// What parameters of all types share.
class Reglage_ {
public:
    Reglage_(TParametresBaseSy& ABloc, Integer ANumero, const char* AColonne, const OptionsReglage& AOptions);
    Reglage_(const Reglage_&) = delete;

    const char* Colonne() const { return FColonne; }  // in exports, null for none

protected:
    ~Reglage_() = default;

    // The setter's rule.
    void Modifier(bool ADifferent, const std::function<void()>& AStocker,
                  const std::function<void(TDictionnaireParametres&)>& ADecrire, const void* AChamp);

    const OptionsReglage FOptions;

private:
    friend class TParametresBaseSy;
    bool EstDeCeRang(const TDictionnaireParametres& AParametres) const;
    virtual void Initialiser() = 0;
    virtual void Affecter(const TDictionnaireParametres& AParametres) = 0;

    TParametresBaseSy& FBloc;
    const Integer FNumero;
    const char* const FColonne;
};

// A parameter of type T, which travels as an F: as itself where there are such typed parameters, else as a Cardinal.
template <class T, TypeParametre F = std::conditional_t<TypeParametre<T>, T, Cardinal>>
class Reglage final : public Reglage_ {
public:
    // ANormaliser gives each new value the form in which it is kept.
    Reglage(TParametresBaseSy& ABloc, Integer ANumero, const char* AColonne, T ADefaut = {},
            const OptionsReglage& AOptions = {}, T (*ANormaliser)(T) = nullptr)
        : Reglage_(ABloc, ANumero, AColonne, AOptions),
          FDefaut(std::move(ADefaut)),
          FValeur(FDefaut),
          FNormaliser(ANormaliser) {}

    const T& Get() const { return FValeur; }
    operator const T&() const { return FValeur; }

    Reglage& operator=(T AValeur);
    Reglage& operator=(const Reglage& AAutre) { return *this = AAutre.FValeur; }
    // For a value that is read from a file or worked out: nobody is told, and no transaction brings the old one back.
    void Stocker(T AValeur) { FValeur = std::move(AValeur); }

private:
    void Initialiser() override { FValeur = FDefaut; }
    void Affecter(const TDictionnaireParametres& AParametres) override;

    const T FDefaut;
    T FValeur;
    T (*const FNormaliser)(T);
};

template <class T, TypeParametre F>
Reglage<T, F>& Reglage<T, F>::operator=(T AValeur) {
    if (FNormaliser)
        AValeur = FNormaliser(std::move(AValeur));
    auto decrire = [&](TDictionnaireParametres& AParametres) {
        if constexpr (requires { F(FValeur.EnBits()); })
            AParametres.Ajouter(FOptions.Nom, F(FValeur.EnBits()));
        else
            AParametres.Ajouter(FOptions.Nom, F(FValeur));
    };
    Modifier(
        AValeur != FValeur, [&] { FValeur = std::move(AValeur); }, decrire, &FValeur);
    return *this;
}

template <class T, TypeParametre F>
void Reglage<T, F>::Affecter(const TDictionnaireParametres& AParametres) {
    const F& recue = AParametres.Get<F>(FOptions.Nom);
    if constexpr (std::is_enum_v<T>) {
        if (recue < Decrit<T>::Nombre)  // a later version may know others
            *this = T(recue);
    } else if constexpr (requires { T::Tout(); }) {
        *this = T::DepuisBits(typename T::Bits(recue)) * T::Tout();
    } else {
        *this = T(recue);
    }
}
