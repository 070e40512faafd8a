#pragma once
// What parameters and arrays do with the values that they carry: one row of facts for each type of value, in the .cpp.
#include "foundation/tracing/Trace.h"
#include "serialisation/formatters/FormatSerialisation.h"
#include "serialisation/values/Domaine.h"
#include "serialisation/values/Duree.h"

// A reference taken as an object, which may have an order of its own; as an interface it is ordered by its address.
struct RefObjet : Ref<IInterface> {
    using Ref::Ref;
    RefObjet(Ref<IInterface> AObjet) : Ref(std::move(AObjet)) {}
};

// The types of values, with the names that their parameters bear.
// clang-format off
#define TYPES_PARAMETRES(M)                                                                                        \
    M(Booleen, Boolean) M(Cardinal, Cardinal) M(Integer, Integer) M(Int64, Int64) M(Single, Single) M(Real, Double) \
    M(DateTime, TDateTime) M(Duree, TypeDuree) M(Domaine, TypeDomaine) M(String, Chaine)                           \
    M(Interface, Ref<IInterface>) M(Object, RefObjet)
// clang-format on
#define OU_CE_TYPE(Nom, Type) || std::is_same_v<T, Type>
template <class T>
concept TypeParametre = false TYPES_PARAMETRES(OU_CE_TYPE);
#undef OU_CE_TYPE

template <TypeParametre T>
struct TMethodes {
    // No number, no text, no week, no object. Integers and Booleans are always something.
    static bool EstValeurNulle(const T& AValeur);
    // -1, 0 or 1. Mode 1 is the descending order, but for durations, which have only one. Nearly equal numbers are
    // equal, as are texts that differ by case.
    static Integer Comparer(const T& AValeur1, const T& AValeur2, Integer AMode = 0);
    // Of an object, also what it traces of itself.
    static Chaine Tracer(const T& AValeur, bool AComplet, TCustomTraceur& ATraceur);
    static void Serialiser(const T& AValeur, IFormatter& AFormatter, const TFormatSerialisation& AFormat);
    static void Deserialiser(T& AValeur, IFormatter& AFormatter, const TFormatSerialisation& AFormat);
};

#define DECLARER_METHODES(Nom, T) extern template struct TMethodes<T>;
TYPES_PARAMETRES(DECLARER_METHODES)
#undef DECLARER_METHODES
