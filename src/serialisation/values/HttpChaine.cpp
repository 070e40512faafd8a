/*
 * Converts typed values to the texts exchanged with the web client and back, keeping no state
 * between calls. The Decoder methods consume the caller's view piece by piece, which is how dates
 * are read field by field. Sets and domains have two written forms, a bracketed list of intervals
 * and a row of flags, and the readers of sets tell them apart by the brackets.
 */
#include "serialisation/values/HttpChaine.h"

#include "foundation/text/ChainesUtiles.h"
#include "foundation/text/Intervalles.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "serialisation/values/MethodesDomaine.h"

namespace {

// More than any table has articles.
constexpr std::size_t MembresMax = 1 << 20;
// Has to stay below the 88 places of TypeEnsemble, as bitset::set throws beyond them.
constexpr std::size_t DernierMembreLu = 80;

Chaine CompleterZeros(Chaine ANombre, Cardinal ATaille) {
    // A text that is long enough is left whole, never cut; the test also keeps the unsigned
    // subtraction from wrapping.
    return ANombre.size() < ATaille ? ANombre.insert(0, ATaille - ANombre.size(), u'0') : ANombre;
}

}  // namespace

bool THttpChaine::DecoderInteger(VueChaine& ATexteADecoder, VueChaine ASeparateur, Integer& AInteger) {
    // The part is taken off the view before it is read, so the view has moved on even when the
    // answer is false.
    auto valeur = LireInteger(ExtraireJusquASeparateur(ATexteADecoder, ASeparateur));
    if (valeur)
        AInteger = *valeur;
    return valeur.has_value();
}

bool THttpChaine::DecoderCardinal(VueChaine& ATexteADecoder, VueChaine ASeparateur, Cardinal& ACardinal) {
    Integer valeur;
    // The order of the tests matters: valeur has no value until DecoderInteger succeeds.
    if (!DecoderInteger(ATexteADecoder, ASeparateur, valeur) || valeur < 0)
        return false;
    ACardinal = Cardinal(valeur);
    return true;
}

bool THttpChaine::DecoderString(VueChaine& ATexteADecoder, VueChaine ASeparateur, Chaine& AString) {
    AString = ExtraireJusquASeparateur(ATexteADecoder, ASeparateur);
    return true;
}

bool THttpChaine::StringToBoolean(VueChaine AValeur) {
    return AValeur == u"1" || EgauxSansCasseAscii(AValeur, u"true");
}
Chaine THttpChaine::BooleanToString(bool AValeur) {
    return AValeur ? u"true" : u"false";
}

Cardinal THttpChaine::StringToCardinal(VueChaine AValeur) {
    // Raised to 0 before the cast, so that -3 gives 0 and not a huge number.
    return Cardinal(std::max<Int64>(LireEntier(AValeur).value_or(0), 0));
}
Integer THttpChaine::StringToInteger(VueChaine AValeur) {
    return Integer(LireEntier(AValeur).value_or(0));
}
Chaine THttpChaine::CardinalToString(Cardinal AValeur, Cardinal ATaille) {
    return CompleterZeros(CardinalEnTexte(AValeur), ATaille);
}
Chaine THttpChaine::IntegerToString(Integer AValeur, Cardinal ATaille) {
    return CompleterZeros(EntierEnTexte(AValeur), ATaille);
}

Double THttpChaine::StringToDouble(VueChaine AValeur) {
    return LireReel(AValeur, u',').value_or(0);
}
Chaine THttpChaine::DoubleToString(Double AValeur) {
    return ReelEnTexte(AValeur, u',');
}
Chaine THttpChaine::FormaterNombre(Chaine AChaine) {
    // Points and commas are all replaced, so the text must hold no thousands separators.
    auto estSeparateur = [](Char c) { return c == u'.' || c == u','; };
    std::replace_if(AChaine.begin(), AChaine.end(), estSeparateur, SeparateurDecimal());
    return AChaine;
}

Chaine THttpChaine::TDateTimeToString(TDateTime ADate, bool AAvecHeure) {
    int annee, mois, jour, heure, minute, seconde, ms;
    DecoderDate(ADate, annee, mois, jour);
    DecoderHeure(ADate, heure, minute, seconde, ms);
    // The precision pads but doesn't cut, so the year keeps its four digits: "05/03/2013".
    Chaine texte = Formater(u"%.2d/%.2d/%.2d", jour, mois, annee);
    // Milliseconds don't count: half a second past midnight is written as a date alone.
    if (AAvecHeure && (heure || minute || seconde))
        texte += Formater(u" %.2d:%.2d:%.2d", heure, minute, seconde);
    return texte;
}

TDateTime THttpChaine::StringToTDateTime(VueChaine ADate, bool AAvecHeure) {
    // Takes the date off ADate, which leaves the time there for the second extraction below.
    Chaine texteDate(ExtraireJusquASeparateur(ADate, u" "));
    for (Char& c : texteDate)
        c = c == SeparateurDate() || c == u'.' ? u'/' : c;
    VueChaine date = texteDate;
    Integer jour, mois, annee;
    // Each call moves the view on, so the order day, month, year is that of the text. Evaluation
    // stops at the first failure, and DateValide never gets a number that wasn't read.
    if (!DecoderInteger(date, u"/", jour) || !DecoderInteger(date, u"/", mois) || !DecoderInteger(date, u"/", annee) ||
        !DateValide(annee, mois, jour))
        return 0;
    Integer heure = 0, minute = 0, seconde = 0;
    if (AAvecHeure) {
        VueChaine temps = ExtraireJusquASeparateur(ADate, u" ");
        // The answers are ignored on purpose of the zeros above: a missing field stays 0, and
        // "14:07" is 14:07:00. A field out of range, however, makes the whole result 0, date
        // included.
        DecoderInteger(temps, u":", heure);
        DecoderInteger(temps, u":", minute);
        DecoderInteger(temps, u":", seconde);
        if (heure < 0 || heure > 23 || minute < 0 || minute > 59 || seconde < 0 || seconde > 59)
            return 0;
    }
    return EncoderDate(annee, mois, jour) + EncoderHeure(heure, minute, seconde);
}

Chaine THttpChaine::TColorToString(TColor ACouleur) {
    Cardinal couleur = ACouleur < 0 ? 0xF0F0F0 : Cardinal(ACouleur);
    // A TColor has red in its low byte, the text has it in front, so the outer bytes change
    // places: 0x0080FF gives "#FF8000".
    return u'#' + EnHexa((couleur & 0xFF) << 16 | (couleur & 0xFF00) | (couleur >> 16 & 0xFF), 6);
}

TColor THttpChaine::StringToTColor(VueChaine ACouleur) {
    Chaine texte(ACouleur);
    if (std::size_t diese = texte.find(u'#'); diese != Chaine::npos)
        texte.erase(diese, 1);
    // The minimum keeps substr from throwing on a short text; a component that is missing comes
    // out empty.
    auto composante = [&](std::size_t ARang) { return texte.substr(std::min(2 * ARang, texte.size()), 2); };
    // Back in the order of a TColor: "#FF8000" becomes "$000080FF".
    return EnInteger(u"$00" + composante(2) + composante(1) + composante(0));
}

Chaine THttpChaine::TAlignmentToString(TAlignment AValeur) {
    return DeAscii(NomValeur(*TypeDe<TAlignment>(), AValeur));
}
TAlignment THttpChaine::StringToTAlignment(VueChaine AValeur) {
    // Any other text, an unknown name included, gives taLeftJustify.
    return AValeur == u"taCenter" ? taCenter : AValeur == u"taRightJustify" ? taRightJustify : taLeftJustify;
}

Chaine THttpChaine::TFontStylesToString(TFontStyles AValeur) {
    Chaine texte;
    for (TFontStyle style : {fsBold, fsItalic, fsUnderline, fsStrikeOut}) {
        if (AValeur.Contient(style))
            texte += DeAscii(NomValeur(*TypeDe<TFontStyle>(), style));
    }
    return texte;
}
TFontStyles THttpChaine::StringToTFontStyles(VueChaine AValeur) {
    TFontStyles styles;
    for (TFontStyle style : {fsBold, fsItalic, fsUnderline, fsStrikeOut}) {
        // The names are searched anywhere in the text, so their order and what stands between them
        // don't matter. This works because none of the four names contains another.
        if (AValeur.find(DeAscii(NomValeur(*TypeDe<TFontStyle>(), style))) != VueChaine::npos)
            styles += style;
    }
    return styles;
}

Chaine THttpChaine::EnsembleCardinalToString(const TypeEnsembleCardinal& AEnsemble) {
    TTexteIntervalles texte;
    for (Cardinal membre : AEnsemble)
        texte.Ajouter(membre);
    return texte.Terminer();
}

bool THttpChaine::StringToEnsembleCardinal(VueChaine AChaine, TypeEnsembleCardinal& AEnsemble) {
    TableauCardinal membres;
    auto ajouter = [&](Integer ADebut, Integer AFin) {
        // The difference is one less than the number of members, hence >=. It is taken in 64 bits,
        // and the room left shrinks with each item, so a huge interval is refused before it uses
        // memory.
        if (ADebut < 0 || AFin < 0 || Int64(AFin) - ADebut >= Int64(MembresMax - membres.size()))
            return false;
        for (Cardinal membre = Cardinal(ADebut); membre <= Cardinal(AFin); ++membre)
            membres.push_back(membre);
        return true;
    };
    bool lu = true;
    // Without both brackets the text is a row of flags counted from 0. That form can't fail: a
    // character other than "1" is simply no member.
    if (AChaine.size() >= 2 && AChaine.front() == u'[' && AChaine.back() == u']') {
        lu = LireIntervalles(AChaine, ajouter);
    } else {
        for (std::size_t i = 0; i < AChaine.size(); ++i) {
            if (AChaine[i] == u'1')
                membres.push_back(Cardinal(i));
        }
    }
    // Done after a failure too, so the caller gets the members read before the faulty item.
    AEnsemble = std::move(membres);
    return lu;
}

Chaine THttpChaine::TypeEnsembleToString(const TypeEnsemble& AEnsemble, Cardinal ANombre) {
    TTexteIntervalles texte;
    // The second bound keeps the index inside the bitset when ANombre is larger than it.
    for (Cardinal membre = 1; membre <= ANombre && membre < AEnsemble.size(); ++membre) {
        if (AEnsemble[membre])
            texte.Ajouter(membre);
    }
    return texte.Terminer();
}

THttpChaine::TypeEnsemble THttpChaine::StringToTypeEnsemble(VueChaine AValeur, Cardinal ANombre) {
    TypeEnsemble ensemble;
    TypeEnsembleCardinal membres;
    if (StringToEnsembleCardinal(AValeur, membres)) {
        for (Cardinal membre : membres) {
            // Leaving the loop, not just skipping the member, relies on the set giving its members
            // in ascending order.
            if (membre > DernierMembreLu)
                break;
            ensemble.set(membre);
        }
        return ensemble;
    }
    for (std::size_t i = 1; i <= std::min<std::size_t>(ANombre, AValeur.size()) && i < ensemble.size(); ++i)
        ensemble[i] = AValeur[i - 1] == u'1';
    return ensemble;
}

Chaine THttpChaine::TypeDomaineToString(TypeDomaine ADomaine) {
    return TMethodesDomaine::ToStringWithoutBracket(ADomaine);
}
TypeDomaine THttpChaine::StringToTypeDomaine(VueChaine AValeur) {
    TypeDomaine domaine;
    for (Cardinal semaine : DomaineAnnee) {
        // Week n is character n - 1: "0110" gives weeks 2 and 3. A shorter text is accepted, and
        // the weeks it doesn't reach stay out.
        if (semaine <= AValeur.size() && AValeur[semaine - 1] == u'1')
            domaine.AjouterSemaine(semaine);
    }
    return domaine;
}

Chaine THttpChaine::TypeDomaineToStringCourte(TypeDomaine ADomaine) {
    return ADomaine.ToString();
}
TypeDomaine THttpChaine::StringCourteToTypeDomaine(VueChaine AValeur) {
    TypeDomaine domaine;
    // FromString keeps the weeks read before an error; here such a partial domain is dropped for
    // an empty one.
    return domaine.FromString(AValeur) ? domaine : TypeDomaine();
}

Chaine THttpChaine::NomTypeHttpVariable(TypeHttpVariable AValeur) {
    // Goes by the order of declaration: a kind inserted between these two would have no name
    // either.
    if (AValeur >= TypeHttpIP && AValeur <= TypeHttpInteger)
        return {};
    return AValeur == TypeHttpEnsembleCardinal ? u"TypeHttpChampsDeBits"
                                               : DeAscii(NomValeur(*TypeDe<TypeHttpVariable>(), AValeur));
}
