#include "serialisation/containers/ChaineCourte.h"

#include "platform/Erreurs.h"
#include "platform/text/Format.h"
#include "serialisation/types/AttributsType.h"

TEXTE_TRADUISIBLE(ChaineCourte, TropLongue,
                  u"Une chaîne courte de taille %0:d ne peut être traitée en tant que TypeChaineCourte%1:d");
TEXTE_TRADUISIBLE(ChaineCourte, AnsiTropLongue,
                  u"Une chaîne courte ANSI de taille %0:d ne peut être traitée en tant que TypeChaineCourte%1:dAnsi");

VueChaine LireChaineCourte(std::span<const Char> ACaracteres, std::size_t ALongueur) {
    if (ALongueur > ACaracteres.size())
        throw Exception(RS_TropLongue.Formater(ALongueur, ACaracteres.size()));
    return {ACaracteres.data(), ALongueur};
}

Chaine LireChaineCourte(std::span<const Byte> ACaracteres, std::size_t ALongueur) {
    if (ALongueur > ACaracteres.size())
        throw Exception(RS_AnsiTropLongue.Formater(ALongueur, ACaracteres.size()));
    return DeAnsi({reinterpret_cast<const char*>(ACaracteres.data()), ALongueur});
}

std::size_t EcrireChaineCourte(std::span<Char> ACaracteres, VueChaine ATexte) {
    return ATexte.copy(ACaracteres.data(), ACaracteres.size());
}

std::size_t EcrireChaineCourte(std::span<Byte> ACaracteres, VueChaine ATexte) {
    return EnAnsi(ATexte).copy(reinterpret_cast<char*>(ACaracteres.data()), ACaracteres.size());
}

namespace {

template <class T>
Integer Serialiser(TypeModeSerialisation AMode, void* AContenu, IFormatterTypesSimples& AFormatter) {
    T& courte = *static_cast<T*>(AContenu);
    if (AMode == mSerialise)
        return AFormatter.WriteString(courte.Texte());
    Chaine texte;
    Integer lus = AFormatter.ReadString(texte);
    if (lus >= 0)
        courte = texte;
    return lus;
}

template <class T>
Integer Comparer(const void* AGauche, const void* ADroite) {
    return ComparerCles(static_cast<const T*>(AGauche)->Texte(), static_cast<const T*>(ADroite)->Texte());
}

template <class T>
constexpr TStringReprDecl Repr{[](const void* AContenu) { return Chaine(*static_cast<const T*>(AContenu)); },
                               [](void* AContenu, VueChaine ARepr) {
                                   *static_cast<T*>(AContenu) = ARepr;
                                   return true;
                               }};

template <class T>
constexpr AttributsType Attributs{Serialiser<T>, Comparer<T>, &Repr<T>};

}  // namespace

#define DEFINIR(N) const AttributsType Attributs_TypeChaineCourte##N = Attributs<TypeChaineCourte##N>;
#define DEFINIR_ANSI(N) DEFINIR(N##Ansi)
LARGEURS_CHAINES_COURTES(DEFINIR)
LARGEURS_SANS_ANSI(DEFINIR)
LARGEURS_CHAINES_COURTES(DEFINIR_ANSI)
