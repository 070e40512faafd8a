#include "serialisation/formatters/CustomFormateurTexte.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

TEXTE_TRADUISIBLE(CustomFormateurTexte, Booleen, u"'%s' n'est pas une valeur booléenne");
TEXTE_TRADUISIBLE(CustomFormateurTexte, Longueur, u"L'expression \"%s\" n'a pas le nombre de caractères attendu.");
TEXTE_TRADUISIBLE(CustomFormateurTexte, Entier, u"'%s' n'est pas une valeur entière correcte");
TEXTE_TRADUISIBLE(CustomFormateurTexte, Debordement, u"Débordement d'entier");
TEXTE_TRADUISIBLE(CustomFormateurTexte, Reel, u"'%s' n'est pas une valeur en virgule flottante correcte");
TEXTE_TRADUISIBLE(CustomFormateurTexte, Guid, u"'%s' n'est pas une valeur GUID correcte");
TEXTE_TRADUISIBLE(CustomFormateurTexte, Format, u"Mauvais format");

REALISER_CLASSE_ABSTRAITE(TCustomFormateurTexte)

namespace {

constexpr Char SeparateurReel = u'.';

// The text of each kind of value, and the value of a text.

template <std::integral T>
Chaine EnTexte(T AValeur) {
    return EntierEnTexte(AValeur);
}
template <std::integral T>
void Lire(VueChaine ATexte, T& AValeur) {
    std::optional<Int64> valeur = LireEntier(ATexte);
    if (!valeur)
        throw EConvertError(RS_Entier.Formater(ATexte));
    if (!std::in_range<T>(*valeur))
        throw EConvertError(RS_Debordement);
    AValeur = T(*valeur);
}

template <std::floating_point T>
Chaine EnTexte(T AValeur) {
    return ReelEnTexte(AValeur, SeparateurReel);
}
template <std::floating_point T>
void Lire(VueChaine ATexte, T& AValeur) {
    // What is no ordinary number is written by a name.
    using Limites = std::numeric_limits<Double>;
    for (Double valeur : {Limites::quiet_NaN(), Limites::infinity(), -Limites::infinity()}) {
        if (ATexte == EnTexte(valeur)) {
            AValeur = T(valeur);
            return;
        }
    }
    std::optional<Double> valeur = LireReel(ATexte, SeparateurReel);
    if (!valeur)
        throw EConvertError(RS_Reel.Formater(ATexte));
    AValeur = T(*valeur);
}

Chaine EnTexte(Boolean AValeur) {
    return AValeur ? u"true" : u"false";
}
void Lire(VueChaine ATexte, Boolean& AValeur) {
    if (ATexte != u"true" && ATexte != u"false")
        throw EConvertError(RS_Booleen.Formater(ATexte));
    AValeur = ATexte == u"true";
}

Chaine EnTexte(Char AValeur) {
    return Chaine(1, AValeur);
}
void Lire(VueChaine ATexte, Char& AValeur) {
    if (ATexte.size() != 1)
        throw EConvertError(RS_Longueur.Formater(ATexte));
    AValeur = ATexte[0];
}

Chaine EnTexte(const TGUID& AValeur) {
    return GuidEnTexte(AValeur);
}
void Lire(VueChaine ATexte, TGUID& AValeur) {
    std::optional<TGUID> valeur = LireGuid(ATexte);
    if (!valeur)
        throw EConvertError(RS_Guid.Formater(ATexte));
    AValeur = *valeur;
}

Chaine EnTexte(TDateTime AValeur) {
    return FormaterDate(u"yyyy-mm-dd'T'hh:nn:ss", AValeur);
}
// Six numbers, whatever stands between them.
void Lire(VueChaine ATexte, TDateTime& AValeur) {
    auto nombre = [&](std::size_t AChiffres) {
        ATexte.remove_prefix(std::size_t(std::find_if(ATexte.begin(), ATexte.end(), EstChiffre) - ATexte.begin()));
        if (ATexte.empty())
            throw Exception(RS_Format);
        int valeur = 0;
        for (; AChiffres && !ATexte.empty() && EstChiffre(ATexte[0]); --AChiffres) {
            valeur = 10 * valeur + (ATexte[0] - u'0');
            ATexte.remove_prefix(1);
        }
        return valeur;
    };
    int annee = nombre(4), mois = nombre(2), jour = nombre(2);
    int heure = nombre(2), minute = nombre(2), seconde = nombre(2);
    if (!DateValide(annee, mois, jour) || heure > 23 || minute > 59 || seconde > 59)
        throw Exception(RS_Format);
    AValeur = EncoderDate(annee, mois, jour) + EncoderHeure(heure, minute, seconde);
}

}  // namespace

Integer TCustomFormateurTexte::EcrireTexte(VueChaine ATexte) {
    if (ATexte.empty())
        return 0;
    TFlux& flux = GetStream();
    Int64 debut = flux.Position();
    std::string octets;
    if (!FEntete.empty() && debut == 0)
        Encoder(FEntete + Chaine(ATexte), octets);
    else
        Encoder(ATexte, octets);
    if (flux.Ecrire(octets.data(), octets.size()) == octets.size())
        return Integer(octets.size());
    // Half a text, or half a header, would spoil what is written once the disk has room again.
    flux.DefinirTaille(debut);
    flux.DefinirPosition(debut);
    return ErreurEcriture();
}

Integer TCustomFormateurTexte::LireTexte(Chaine& ATexte) {
    ATexte.clear();
    return 0;
}

#define CAS_VALEUR(Nom, Type, Taille) \
    case VS_##Nom:                    \
        return EcrireTexte(EnTexte(*static_cast<const Type*>(AValeur)));
Integer TCustomFormateurTexte::WriteValeur(const void* AValeur, ValeurSimple ASorte) {
    switch (ASorte) { VALEURS_SIMPLES(CAS_VALEUR) }
    return 0;
}
#undef CAS_VALEUR

#define CAS_VALEUR(Nom, Type, Taille)              \
    case VS_##Nom:                                 \
        Lire(texte, *static_cast<Type*>(AValeur)); \
        break;
Integer TCustomFormateurTexte::ReadValeur(void* AValeur, ValeurSimple ASorte) {
    Chaine texte;
    Integer resultat = LireTexte(texte);
    switch (ASorte) { VALEURS_SIMPLES(CAS_VALEUR) }
    return resultat;
}
#undef CAS_VALEUR

Integer TCustomFormateurTexte::Write(const void* AValeur, const DescriptionType& AType) {
    if (AType.Sorte != tkEnumeration)
        return TCustomFormatter::Write(AValeur, AType);
    Cardinal valeur = 0;
    std::memcpy(&valeur, AValeur, AType.Taille);
    std::string_view nom = NomValeur(AType, valeur);
    if (nom.empty())
        throw ERangeError(RS_EcritureFlux);
    return EcrireTexte(DeAscii(nom));
}

Integer TCustomFormateurTexte::Read(void* AValeur, const DescriptionType& AType) {
    if (AType.Sorte != tkEnumeration)
        return TCustomFormatter::Read(AValeur, AType);
    Chaine nom;
    Integer resultat = LireTexte(nom);
    Int64 valeur = ValeurDeNom(AType, EnUtf8(nom));
    if (valeur < 0)
        throw ERangeError(RS_LectureFlux);
    std::memcpy(AValeur, &valeur, AType.Taille);
    return resultat;
}
