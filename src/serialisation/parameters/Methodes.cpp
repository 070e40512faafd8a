#include "serialisation/parameters/Methodes.h"

#include <cmath>

#include "platform/text/Nombres.h"
#include "platform/time/Dates.h"
#include "serialisation/types/BaseComparer.h"
#include "serialisation/types/BaseSerializer.h"
#include "serialisation/types/Comparable.h"

namespace {

using C = TBaseComparer;
using S = TBaseSerialiseur;

Integer ComparerDomaines(const void* AGauche, const void* ADroite) {
    return ComparerDomainesStockes(*static_cast<const TypeDomaine*>(AGauche),
                                   *static_cast<const TypeDomaine*>(ADroite));
}

Chaine Adresse(const Ref<IInterface>& AObjet) {
    return u'$' + EnHexa(reinterpret_cast<std::uintptr_t>(AObjet.Get()), 8);
}

// The type's name in traces, its ascending order, what writes and reads it, and the text of a value.
template <class T>
struct Faits;
#define FAITS(T, NomTrace, ComparateurDuType, SerialiseurDuType, ...) \
    template <>                                                       \
    struct Faits<T> {                                                 \
        static constexpr VueChaine Nom = NomTrace;                    \
        static TComparateur_ Comparateur() {                          \
            return ComparateurDuType;                                 \
        }                                                             \
        static TSerialiseur_ Serialiseur() {                          \
            return SerialiseurDuType;                                 \
        }                                                             \
        static Chaine EnTexte(const T& AValeur) {                     \
            return __VA_ARGS__;                                       \
        }                                                             \
    };
FAITS(Boolean, u"BOOLEAN", C::ComparerByte, S::SerialiserBool, AValeur ? u"TRUE" : u"FALSE")
FAITS(Cardinal, u"CARDINAL", C::ComparerCardinal, S::SerialiserLongWord, CardinalEnTexte(AValeur))
FAITS(Integer, u"INTEGER", C::ComparerInteger, S::SerialiserLongInt, EntierEnTexte(AValeur))
FAITS(Int64, u"INT64", C::ComparerInt64, S::SerialiserInt64, EntierEnTexte(AValeur))
FAITS(Single, u"SINGLE", C::ComparerSingle, GetSerialiseurType(TypeDe<Single>()),
      ReelEnTexte(AValeur, SeparateurDecimal()))
FAITS(Double, u"REAL", C::ComparerReal, S::SerialiserDouble, ReelEnTexte(AValeur, SeparateurDecimal()))
FAITS(TDateTime, u"TDateTime", C::ComparerReal, S::SerialiserTDateTime, FormaterDate(u"ddddd hh:nn:ss", AValeur))
FAITS(TypeDuree, u"TypeDuree", C::ComparerReal, S::SerialiserDouble,
      TFormateurDureePourDebogage::DureeEnChaine(AValeur))
FAITS(TypeDomaine, u"TypeDomaine", ComparerDomaines, GetSerialiseurType(TypeDe<TypeDomaine>()), AValeur.ToString())
FAITS(Chaine, u"STRING", C::ComparerTexte, S::SerialiserString, AValeur)
// References are written by the formatter, and objects bring their order.
FAITS(Ref<IInterface>, u"IINTERFACE", C::ComparerTObject, nullptr, Adresse(AValeur))
FAITS(RefObjet, u"TOBJECT", nullptr, nullptr, Adresse(AValeur))
#undef FAITS

template <class T>
constexpr bool EstReference = std::is_base_of_v<Ref<IInterface>, T>;

}  // namespace

template <TypeParametre T>
bool TMethodes<T>::EstValeurNulle(const T& AValeur) {
    if constexpr (EstReference<T>)
        return !AValeur;
    else if constexpr (std::is_same_v<T, Chaine>)
        return AValeur.empty();
    else if constexpr (std::is_same_v<T, TypeDomaine>)
        return AValeur.NombreSemaines() == 0;
    else
        return std::isnan(Double(AValeur));
}

template <TypeParametre T>
Integer TMethodes<T>::Comparer(const T& AValeur1, const T& AValeur2, Integer AMode) {
    if constexpr (std::is_same_v<T, RefObjet>) {
        return TCustomComparable::ComparerObjets(AValeur1.Get(), AValeur2.Get(), AMode);
    } else {
        Integer ordre = Faits<T>::Comparateur()(&AValeur1, &AValeur2);
        return AMode == 1 && !std::is_same_v<T, TypeDuree> ? -ordre : ordre;
    }
}

template <TypeParametre T>
Chaine TMethodes<T>::Tracer(const T& AValeur, [[maybe_unused]] bool AComplet, TCustomTraceur& ATraceur) {
    return ATraceur.TracerParagraphe(u"Donnee", Faits<T>::Nom, [&] {
        Chaine texte = ATraceur.TracerAttribut(u"Valeur", Faits<T>::EnTexte(AValeur));
        if constexpr (EstReference<T>) {
            if (Ref<ITracable> tracable = AValeur.template Comme<ITracable>())
                texte += tracable->Tracer(AComplet, ATraceur);
            else
                texte += ATraceur.TracerChaine(!AValeur                      ? u"NIL"
                                               : std::is_same_v<T, RefObjet> ? u"Objet non traçable"
                                                                             : u"Interface non traçable");
        }
        return texte;
    });
}

template <TypeParametre T>
void TMethodes<T>::Serialiser(const T& AValeur, IFormatter& AFormatter,
                              [[maybe_unused]] const TFormatSerialisation& AFormat) {
    if constexpr (EstReference<T>)
        AFormatter.WriteInterface(AValeur, AFormat);
    else
        Faits<T>::Serialiseur()(mSerialise, const_cast<T*>(&AValeur), AFormatter);
}

template <TypeParametre T>
void TMethodes<T>::Deserialiser(T& AValeur, IFormatter& AFormatter,
                                [[maybe_unused]] const TFormatSerialisation& AFormat) {
    if constexpr (EstReference<T>)
        AFormatter.ReadInterface(AValeur, AFormat);
    else
        Faits<T>::Serialiseur()(mDeserialise, &AValeur, AFormatter);
}

#define REALISER_METHODES(Nom, T) template struct TMethodes<T>;
TYPES_PARAMETRES(REALISER_METHODES)
