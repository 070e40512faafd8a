/*
 * Compares and divides durations kept as a number of days, and converts them to and from the texts
 * of traces. Comparisons go through ComparerAvec and its tolerance, in the division as well. A
 * written text starts with the number of days, and reading uses that number alone, so the units
 * behind it are never parsed.
 */
#include "serialisation/values/Duree.h"

#include <cmath>

#include "foundation/values/Mathematique.h"
#include "platform/Erreurs.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "serialisation/types/AttributsType.h"

TEXTE_TRADUISIBLE(Duree, Conversion, u"Impossible de convertir en durée la chaîne \"%s\".");

namespace {

constexpr VueChaine SansDuree = u"NAN", PlusInfini = u"+ infini", MoinsInfini = u"- infini";

// Greatest unit first, as the writing loop splits what the greater units left. The first entry
// also converts days to milliseconds.
constexpr struct {
    Double Ms;
    const Char* Nom;
} Unites[] = {
    {86'400'000, u"jour"}, {3'600'000, u"heure"}, {60'000, u"minute"}, {1000, u"seconde"}, {1, u"milli-seconde"},
};

}  // namespace

bool TypeDuree::EstInfinie() const {
    return std::isinf(FValeur);
}
bool TypeDuree::EstNAN() const {
    return std::isnan(FValeur);
}

Integer TypeDuree::ComparerAvec(Double AJours) const {
    return TMethodesMathematique::ComparerReels(FValeur, AJours);
}

Integer TypeDuree::Div(TypeDuree ADiviseur) const {
    // An exact test, unlike ==: a divisor within the tolerance of 0 still divides.
    if (ADiviseur.FValeur == 0)
        return Infini<Integer>;
    Double quotient = *this / ADiviseur;
    Integer entier = TMethodesMathematique::PartieEntiere(quotient);
    // In Double, 0.3 / 0.1 falls just under 3: the whole part is 2, the quotient equals 3 within
    // the tolerance, and 1 is added. The first test keeps that 1 from being added to the greatest
    // Integer.
    return entier + (entier < Infini<Integer> && !TMethodesMathematique::ComparerReels(quotient, entier + 1.0));
}

constexpr AttributsType Attributs_TypeDuree{.Comparateur = [](const void* AGauche, const void* ADroite) {
    return static_cast<const TypeDuree*>(AGauche)->ComparerAvec(*static_cast<const TypeDuree*>(ADroite));
}};

Chaine TFormateurDureePourDebogage::DureeEnChaine(TypeDuree ADuree) {
    if (ADuree.EstNAN())
        return Chaine(SansDuree);
    if (ADuree.EstInfinie())
        return Chaine(ADuree.FValeur > 0 ? PlusInfini : MoinsInfini);
    if (ADuree == 0)
        return u"0";

    Chaine texte = ReelEnTexte(ADuree.FValeur, u'.') + u" soit" + (ADuree.FValeur < 0 ? u"- " : u"");
    // In whole milliseconds: 0.3 is 7 hours and 12 minutes.
    Double reste = std::round(std::abs(ADuree.FValeur) * Unites[0].Ms);
    for (auto& unite : Unites) {
        // For 1.5 days, 129,600,000 ms give 1 day and leave 43,200,000, which is 12 hours; the
        // units that come to 0 are skipped.
        Double nombre = std::floor(reste / unite.Ms);
        reste = std::fmod(reste, unite.Ms);
        if (nombre != 0)
            texte += u' ' + ReelEnTexte(nombre, u'.') + u' ' + unite.Nom + (nombre == 1 ? u"" : u"s");
    }
    return texte;
}

std::optional<TypeDuree> TFormateurDureePourDebogage::TryChaineEnDuree(VueChaine AChaine) {
    constexpr Double infini = std::numeric_limits<Double>::infinity();
    if (AChaine == SansDuree)
        return TypeDuree(std::numeric_limits<Double>::quiet_NaN());
    if (AChaine == PlusInfini || AChaine == MoinsInfini)
        return TypeDuree(AChaine == PlusInfini ? infini : -infini);
    // The infinities hold a blank themselves, so they have to be compared before this cut. Without
    // a blank, find gives npos and the whole text is read.
    auto jours = LireReel(AChaine.substr(0, AChaine.find(u' ')), u'.');
    return jours ? std::optional(TypeDuree(*jours)) : std::nullopt;
}

TypeDuree TFormateurDureePourDebogage::ChaineEnDureeDef(VueChaine AChaine, TypeDuree ADefaut) {
    return TryChaineEnDuree(AChaine).value_or(ADefaut);
}

TypeDuree TFormateurDureePourDebogage::ChaineEnDuree(VueChaine AChaine) {
    if (auto duree = TryChaineEnDuree(AChaine))
        return *duree;
    throw Exception(RS_Conversion.Formater(AChaine));
}
