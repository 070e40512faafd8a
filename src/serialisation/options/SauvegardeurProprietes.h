#pragma once
// Trees of named values, and the savers that write them somewhere and read them back. Options and preferences are kept so.
//
//     TProprietes proprietes;
//     proprietes.Ajouter(u"reseau.TaillePaquetsFlux", Cardinal(64));  // makes "reseau" on the way
//     proprietes.Get(u"reseau.delai", 30);                            // 30
#include <variant>

#include "foundation/objects/Description.h"
#include "platform/Erreurs.h"

CLASSE_EXCEPTION(EExceptionPropriete, Exception);
CLASSE_EXCEPTION(EExceptionProprieteTypeMismatch, EExceptionPropriete);
CLASSE_EXCEPTION(EExceptionProprieteInexistante, EExceptionPropriete);
CLASSE_EXCEPTION(EExceptionProprietePathInvalide, EExceptionPropriete);
CLASSE_EXCEPTION(EExceptionSauvegardeur, EExceptionPropriete);

class TypeValeurProp;
struct TypeProprieteNommee;
struct TypeCoupleEnumere;

enum TypeSensLiaison : Byte { sLire, sEcrire };

// Names are found and ordered as a reader of the user's language would, whatever their letters' case. A path is names joined by
// "."; one that leads through something else than a tree raises EExceptionProprietePathInvalide.
class TProprietes {
public:
    TProprietes();
    TProprietes(const TProprietes& AAutre);
    TProprietes(TProprietes&& AAutre) noexcept;
    TProprietes& operator=(TProprietes AAutre) noexcept;
    ~TProprietes();

    // The first raises EListError where there is a value already, the second replaces it.
    void Ajouter(VueChaine APathProp, TypeValeurProp AVal);
    void Affecter(VueChaine APathProp, TypeValeurProp AVal);

    // These two answer false and null where there is nothing; the third raises EExceptionProprieteInexistante.
    bool ProprieteExiste(VueChaine APathProp) const;
    const TypeValeurProp* Chercher(VueChaine APathProp) const;
    const TypeValeurProp& GetAvecException(VueChaine APathProp) const;
    template <class T>
    T Get(VueChaine APathProp, T ADefault) const;

    // Adds the variable's value to the tree, or reads it from there, leaving it as it is where there is none.
    template <class T>
    void Lier(VueChaine APathProp, T& AVal, TypeSensLiaison AMode);

    // Answers whether it was there. When asked, the trees left empty on the way go too.
    bool Supprimer(VueChaine APathProp, bool ASupprimerPropsVide = false);
    std::optional<TProprietes> DetacherSousPropriete(VueChaine APathProp);
    void Vider();

    // The direct entries, in the order of their names. EExceptionProprieteInexistante past the end.
    Integer NbProprietes() const;
    const TypeProprieteNommee& GetPropNumero(Integer ANumero) const;
    // Every value that is no tree, at any depth, in the same order. Good until one is added or removed.
    std::vector<TypeCoupleEnumere> Feuilles() const;

    // Takes the source's value for each one that this tree has. When asked, that one leaves the source.
    void Update(TProprietes& ASource, bool APurgerSource);

protected:
    // Grows each time that a direct entry comes, goes or is replaced.
    Cardinal NbChangements() const { return FNbChangements; }

private:
    void Ranger(VueChaine APathProp, TypeValeurProp&& AValeur, bool AModifiable);
    std::size_t Place(VueChaine ANom) const;  // of the name, or where it would stand
    TypeProprieteNommee& Inserer(VueChaine ANom, TypeValeurProp&& AValeur);
    TypeProprieteNommee* Entree(VueChaine ANom);
    const TypeProprieteNommee* Entree(VueChaine ANom) const;

    std::vector<TypeProprieteNommee> FProps;
    Cardinal FNbChangements = 0;
};

using TypeByteSet = std::array<Byte, 32>;  // a set of numbers from 0 to 255: member 8k + n is bit n of byte k

// The kinds of values, in the order of the variant below. Files hold these numbers and messages show them.
enum TypeTypeProp : Byte {
    tvInteger,
    tvCardinal,
    tvInt64,
    tvExtended,
    tvString,
    tvBoolean,
    tvProprietes,
    tvSet,
    tvBlob,
    tvTDateTime
};

// One value. It is made from a variable of any of these types, from an enumeration or a smaller integer (kept as an Integer), an
// Ensemble (a set) and a list of Integers or texts (a tree), and read back into one.
class TypeValeurProp {
public:
    using Contenu =
        std::variant<Integer, Cardinal, Int64, Extended, Chaine, Boolean, TProprietes, TypeByteSet, Octets, TDateTime>;

    template <class T>
    TypeValeurProp(T AValeur) : FContenu(EnContenu(std::move(AValeur))) {}
    TypeValeurProp(const std::vector<Integer>& AListe);
    TypeValeurProp(const TableauChaine& AListe);

    TypeTypeProp TypeProp() const { return TypeTypeProp(FContenu.index()); }

    // The value itself. Raises EExceptionProprieteTypeMismatch when it is of another kind, as the next ones do. Only enumerations
    // and sets never raise: what another version of the program has kept for them may mean nothing, and leaves them as they are.
    template <class T>
    const T& En() const;
    template <class T>
    T& En() {
        return const_cast<T&>(std::as_const(*this).template En<T>());
    }
    template <class T>
    void Lire(T& AVal) const;
    void Lire(std::vector<Integer>& AListe) const;
    void Lire(TableauChaine& AListe) const;

    // A tree equals only itself; texts are compared as people read them, real numbers with a tolerance.
    bool operator==(const TypeValeurProp& AAutre) const;

private:
    template <class T>
    static Contenu EnContenu(T&& AValeur);
    [[noreturn]] void ErreurType(TypeTypeProp AAttendu) const;

    Contenu FContenu;
};

struct TypeProprieteNommee {
    Chaine Nom;
    TypeValeurProp Valeur;
};

struct TypeCoupleEnumere {
    Chaine PathProp;
    const TypeValeurProp* ValeurProp;
};

// A medium that holds one tree.
class TSauvegardeur {
public:
    virtual ~TSauvegardeur() = default;

    // Replaces the tree's content; answers how many entries were skipped.
    virtual Integer Lire(TProprietes& AProps) = 0;
    virtual void Ecrire(const TProprietes& AProps) = 0;
    virtual void Rewind() = 0;  // to the start of the medium

    // Reads only what the tree knows already; the rest goes to the other tree, where one is given.
    Integer MettreAJour(TProprietes& APropsRef, TProprietes* APropsInconnues = nullptr);
};

template <class T>
inline constexpr bool EstPetitEntier =
    std::is_enum_v<T> || (std::is_integral_v<T> && sizeof(T) < sizeof(Integer) && !std::is_same_v<T, Boolean>);
template <class T>
inline constexpr bool EstEnsemble = false;
template <class E>
inline constexpr bool EstEnsemble<Ensemble<E>> = true;

template <class T>
TypeValeurProp::Contenu TypeValeurProp::EnContenu(T&& AValeur) {
    if constexpr (std::is_convertible_v<T, VueChaine> && !std::is_same_v<T, Chaine>) {
        return Chaine(VueChaine(AValeur));
    } else if constexpr (std::is_same_v<T, Double>) {
        return Extended(AValeur);
    } else if constexpr (EstPetitEntier<T>) {
        return Integer(AValeur);
    } else if constexpr (EstEnsemble<T>) {
        auto bits = AValeur.EnBits();
        TypeByteSet ensemble = {};
        std::memcpy(ensemble.data(), &bits, sizeof bits);
        return ensemble;
    } else {
        return Contenu(std::in_place_type<T>, std::move(AValeur));
    }
}

template <class T>
const T& TypeValeurProp::En() const {
    const T* valeur = std::get_if<T>(&FContenu);
    if (!valeur)
        ErreurType(TypeTypeProp(Contenu(std::in_place_type<T>).index()));
    return *valeur;
}

template <class T>
void TypeValeurProp::Lire(T& AVal) const {
    if constexpr (std::is_same_v<T, Double>) {
        AVal = Double(En<Extended>());
    } else if constexpr (std::is_enum_v<T>) {
        const Integer* valeur = std::get_if<Integer>(&FContenu);
        if (valeur && Cardinal(*valeur) < Decrit<T>::Nombre)
            AVal = T(*valeur);
    } else if constexpr (EstPetitEntier<T>) {
        AVal = T(En<Integer>());
    } else if constexpr (EstEnsemble<T>) {
        if (const TypeByteSet* ensemble = std::get_if<TypeByteSet>(&FContenu)) {
            typename T::Bits bits;
            std::memcpy(&bits, ensemble->data(), sizeof bits);
            AVal = T::DepuisBits(bits) * T::Tout();
        }
    } else {
        AVal = En<T>();
    }
}

template <class T>
T TProprietes::Get(VueChaine APathProp, T ADefault) const {
    if (const TypeValeurProp* valeur = Chercher(APathProp))
        valeur->Lire(ADefault);
    return ADefault;
}

template <class T>
void TProprietes::Lier(VueChaine APathProp, T& AVal, TypeSensLiaison AMode) {
    if (AMode == sEcrire)
        Ajouter(APathProp, AVal);
    else if (const TypeValeurProp* valeur = Chercher(APathProp))
        valeur->Lire(AVal);
}
