/*
 * Expands a service's list of methods four times, with a different macro each time: for the slot
 * numbers, the arrays of parameters, the entries of the description, and the overrides of the
 * stub. The entries use the slots and arrays made just before them, so that order matters. A call
 * from outside reaches the service through Appel, which takes its values from an array of
 * pointers; a call on the stub leaves through AppelerADistance with the same slot. Both sides thus
 * follow from the one list.
 */
#pragma once
// For the .cpp of a service's declaration (DeclarationService.h):
//
//     DECRIRE_SERVICE(IServiceLieu)
//     DECRIRE_SERVICE(IServiceVille, IServiceLieu)   // an heir: its parent's methods come first
//
// It makes the service's description, the call of each method by its slot, and the stub of remote calls.
#include "transport/services/DeclarationService.h"
#include "transport/services/ServiceDeclare.h"

namespace Services {

// The type in which the engine holds a parameter.
template <class T>
struct Valeur {
    using Type = T;
};
// A span owns no elements, so the value behind it is a vector; it converts back to a span when the
// method is called.
template <class T>
struct Valeur<std::span<const T>> {
    using Type = std::vector<T>;
};
// Drops const and the reference first: const std::vector<T>& is held as std::vector<T>, and so is
// std::span<const T>.
template <class P>
using ValeurDe = typename Valeur<std::remove_cvref_t<P>>::Type;

// Reads the direction of a parameter from its C++ type. By value it goes in, except an interface,
// which gets ModeEntreeSortie; const Ref& stays ModeEntree. A T& comes out, by reference. A const
// T& goes in, by reference only for a record or an array.
template <class P>
constexpr Byte ModeDe() {
    constexpr const DescriptionType& type = Decrit<ValeurDe<P>>::Type;
    if (!std::is_reference_v<P>)
        return type.Sorte == tkInterface ? ModeEntreeSortie : ModeEntree;
    if (!std::is_const_v<std::remove_reference_t<P>>)
        return ModeSortie | ModeReference;
    return type.Sorte == tkRecord || type.Sorte == tkArray ? ModeEntree | ModeReference : ModeEntree;
}

// The names that a list of methods uses as marks, kept out of the global scope.
struct Marques {
    // A void keeps its place as a null key, so that the keys after it keep their rank: <TXiA,
    // void, TXiC> gives three keys, the second null.
    template <class... T>
    static constexpr CleTable Cles[] = {(std::is_void_v<T> ? nullptr : Table<T>)...};

    // A type of its own, so that overloading picks the Marquer that changes the mode and leaves
    // the mark alone.
    static constexpr struct MarqueVar {
    } Var = {};
    template <class T>
    static constexpr MarqueParametre Numero{MarqueParametre::Numero, Cles<T>};
    template <class T>
    static constexpr MarqueParametre Article{MarqueParametre::Article, Cles<T>};
    template <class... T>
    static constexpr MarqueParametre NumeroEtGenre(const char* AParametreGenre) {
        return {MarqueParametre::NumeroEtGenre, Cles<T...>, AParametreGenre};
    }
};

// Adds to what ModeDe found: a T& with Var ends as ModeSortie, ModeReference and ModeEntree
// together.
constexpr void Marquer(ParametreDeclare& AParametre, Marques::MarqueVar) {
    AParametre.Mode |= ModeEntree;
}
// Replaces the mark, so a parameter has one at most; the last one given would win.
constexpr void Marquer(ParametreDeclare& AParametre, const MarqueParametre& AMarque) {
    AParametre.Marque = AMarque;
}

template <class P, class... M>
constexpr ParametreDeclare Parametre(const char* ANom, const M&... AMarques) {
    constexpr const DescriptionType& type = Decrit<ValeurDe<P>>::Type;
    static_assert(type.Sorte != tkRecord || !type.Champs.empty() || std::is_trivially_copyable_v<ValeurDe<P>>,
                  "a record that hides its fields travels as its bytes");
    // ValeurDe differs from the bare type only for a span, which is how an open array is told from
    // a dynamic one.
    constexpr bool estTableauOuvert = !std::is_same_v<ValeurDe<P>, std::remove_cvref_t<P>>;
    // The mode is set before the marks are applied, since Var adds to it.
    ParametreDeclare parametre{ANom, &RecordDe<ValeurDe<P>>, ModeDe<P>(), estTableauOuvert};
    (Marquer(parametre, AMarques), ...);
    return parametre;
}

// A scalar result has ModeSortie alone, any other also ModeReference. TProxyAutoServiceInvocable
// relies on that difference to set ResultatRegistre. For void the entry is only a placeholder,
// which METHODE_DECLAREE drops.
template <class R>
constexpr ParametreDeclare Resultat() {
    if constexpr (std::is_void_v<R>)
        return {};
    else
        return {"Result", &RecordDe<R>, std::is_scalar_v<R> ? ModeSortie : Byte(ModeSortie | ModeReference)};
}

template <class I, auto Methode>
struct Appel;
template <class I, class C, class R, class... P, R (C::*Methode)(P...)>
struct Appel<I, Methode> {
    // AService must have been made from an I*, as InterfaceService does, for the cast from void*
    // to be valid. With a result, AValeurs[0] points to an existing R and the parameters follow:
    // Integer F(A, B) uses places 0, 1 and 2. A void method has its first parameter at place 0.
    static void Faire(void* AService, void* const* AValeurs) {
        I& service = *static_cast<I*>(AService);
        if constexpr (std::is_void_v<R>)
            Avec(service, AValeurs, std::index_sequence_for<P...>());
        else
            *static_cast<R*>(AValeurs[0]) = Avec(service, AValeurs + 1, std::index_sequence_for<P...>());
    }
    // Each pointer must lead to a ValeurDe<P>, not to a P. The values are passed as lvalues, so a
    // T& parameter writes straight into the caller's value.
    template <std::size_t... Rang>
    static R Avec(I& AService, [[maybe_unused]] void* const* AValeurs, std::index_sequence<Rang...>) {
        return (AService.*Methode)(*static_cast<ValeurDe<P>*>(AValeurs[Rang])...);
    }
};

// Gives the stubs of all services one function signature, so that each Declaration can hold its
// own maker.
template <class S>
std::unique_ptr<TSoucheService> CreerSouche(TProxyGeneriqueServiceInvocable& AProxy) {
    return std::make_unique<S>(AProxy);
}

// The default makes the check in DECRIRE_SERVICE work without a parent: the empty argument list
// then stands for IInterface.
template <class Parent = IInterface>
using ParentOuRacine = Parent;

}  // namespace Services

// Use it once per service, in a .cpp, since it defines I::Declaration. The enumeration starts one
// below PremierSlot, so that the first method gets PremierSlot itself. Liste ends with an empty
// entry, because an array can't have zero elements, and Toutes leaves it out: two methods make
// three entries and a span of two. Declaration is constinit, hence ready before the ServiceConnu
// that takes it is constructed.
#define DECRIRE_SERVICE(I, ...)                                                                                        \
    static_assert(std::is_same_v<I::InterfaceParente, Services::ParentOuRacine<__VA_ARGS__>>, "name its parent");      \
    namespace {                                                                                                        \
    struct Methodes_##I : Services::Marques {                                                                          \
        using Interface = I;                                                                                           \
        enum : Integer { AvantLePremier = PremierSlot - 1, TOUTES_METHODES(METHODE_SLOT, I, __VA_ARGS__) };            \
        TOUTES_METHODES(METHODE_PARAMETRES, I, __VA_ARGS__)                                                            \
        static constexpr MethodeDeclaree Liste[] = {TOUTES_METHODES(METHODE_DECLAREE, I, __VA_ARGS__){}};              \
        static constexpr std::span<const MethodeDeclaree> Toutes{Liste, std::size(Liste) - 1}; /* may be none */       \
    };                                                                                                                 \
    struct Souche_##I final : TSoucheService, I {                                                                      \
        using Slots = Methodes_##I;                                                                                    \
        using TSoucheService::TSoucheService;                                                                          \
        void* InterfaceService() override {                                                                            \
            return static_cast<I*>(this);                                                                              \
        }                                                                                                              \
        TOUTES_METHODES(METHODE_SOUCHE, I, __VA_ARGS__)                                                                \
    };                                                                                                                 \
    }                                                                                                                  \
    constinit const ServiceDeclare I::Declaration{#I, I::Id, Methodes_##I::Toutes, Services::CreerSouche<Souche_##I>}; \
    static const ServiceConnu I##_Connu(I::Declaration);

// The parent's methods take the first slots: after a parent with slots 3 and 4, the heir's own
// begin at 5.
#define TOUTES_METHODES(M, I, ...) __VA_OPT__(METHODES_PROPRES_##__VA_ARGS__(M)) METHODES_PROPRES_##I(M)

// The method's name makes the enumerator and the name of its parameter array, so two methods of a
// service can't share a name.
#define METHODE_SLOT(R, Nom, ...) Slot_##Nom,
// Sets the counter one below the wanted slot: AU_SLOT(M, 17) adds an enumerator worth 16, and the
// next method gets 17.
#define METHODE_SLOT_AU_SLOT(Slot) AvantLeSlot##Slot = Slot - 1,

// The result's entry comes first even for void, so the array is never empty.
#define METHODE_PARAMETRES(R, Nom, ...)                                              \
    static constexpr ParametreDeclare Parametres_##Nom[] = {Services::Resultat<R>(), \
                                                            POUR_CHAQUE_VIRGULE(PARAMETRE_DECLARE, __VA_ARGS__)};
// Only the enumeration has to know of a jump; the other expansions take their slots from it.
#define METHODE_PARAMETRES_AU_SLOT(Slot)

// subspan(1) drops the placeholder of a void result; with a real result, subspan(0) keeps it as
// the first parameter.
#define METHODE_DECLAREE(R, Nom, ...)                                                                  \
    {#Nom, Slot_##Nom, std::span<const ParametreDeclare>(Parametres_##Nom).subspan(std::is_void_v<R>), \
     Services::Appel<Interface, &Interface::Nom>::Faire},
#define METHODE_DECLAREE_AU_SLOT(Slot)

// __VA_OPT__ adds the comma after the slot only when the method has parameters.
#define METHODE_SOUCHE(R, Nom, ...)                                                                                   \
    R Nom(POUR_CHAQUE_VIRGULE(PARAMETRE_FORMEL, __VA_ARGS__)) override {                                              \
        return AppelerADistance<R>(Slots::Slot_##Nom __VA_OPT__(, ) POUR_CHAQUE_VIRGULE(PARAMETRE_NOM, __VA_ARGS__)); \
    }
#define METHODE_SOUCHE_AU_SLOT(Slot)

// "(type, marks) name" gives "name", and its ParametreDeclare.
#define PARAMETRE_NOM(Parametre) PARAMETRE_SANS_TYPE Parametre
// Swallows the parenthesised type and marks, which leaves the name standing alone.
#define PARAMETRE_SANS_TYPE(...)
// Turns "(type, marks) name" into "(type, marks), name". The detour through PARAMETRE_DECLARE_1 is
// needed so that the new comma separates two arguments for PARAMETRE_DECLARE_2.
#define PARAMETRE_DECLARE(Parametre) PARAMETRE_DECLARE_1(PARAMETRE_SEPARER Parametre)
#define PARAMETRE_SEPARER(...) (__VA_ARGS__),
#define PARAMETRE_DECLARE_1(...) PARAMETRE_DECLARE_2(__VA_ARGS__)
// "(Cardinal&, Numero<TXiLieu>) ACree" becomes Services::Parametre<Cardinal&>("ACree",
// Numero<TXiLieu>). The type ends at the first comma inside the parentheses, so a type that has a
// comma itself needs an alias.
#define PARAMETRE_DECLARE_2(Type, Nom) Services::Parametre<PARAMETRE_TYPE Type>(#Nom PARAMETRE_MARQUES Type)
// The commas inside a mark do no harm: the pieces are put back together in the same order.
#define PARAMETRE_MARQUES(Type, ...) __VA_OPT__(, ) __VA_ARGS__
