#pragma once
// Typed values as the texts that the web client exchanges and the web settings keep. The form is the same under every
// locale.
//
// Readers answer a neutral value for a text they can't read: 0, false, the empty set. Only StringToTColor raises.
#include <bitset>

#include "foundation/containers/EnsembleTrie.h"
#include "foundation/values/Type_HttpVariable.h"
#include "foundation/values/TypesGraphiques.h"
#include "serialisation/values/Domaine.h"

class THttpChaine {
public:
    // Take the part of the text that ends at the separator, as ExtraireJusquASeparateur does, and read it. False,
    // leaving the value as it is, when it isn't one.
    static bool DecoderCardinal(VueChaine& ATexteADecoder, VueChaine ASeparateur, Cardinal& ACardinal);
    static bool DecoderInteger(VueChaine& ATexteADecoder, VueChaine ASeparateur, Integer& AInteger);
    static bool DecoderString(VueChaine& ATexteADecoder, VueChaine ASeparateur, Chaine& AString);

    static bool StringToBoolean(VueChaine AValeur);  // "1" and "true" in any case
    static Chaine BooleanToString(bool AValeur);
    // Greater numbers lose their high bits; a negative one is no Cardinal.
    static Cardinal StringToCardinal(VueChaine AValeur);
    static Integer StringToInteger(VueChaine AValeur);
    // With zeros in front up to that length.
    static Chaine CardinalToString(Cardinal AValeur, Cardinal ATaille = 0);
    static Chaine IntegerToString(Integer AValeur, Cardinal ATaille = 0);
    static Double StringToDouble(VueChaine AValeur);  // "1,5"
    static Chaine DoubleToString(Double AValeur);
    // With the decimal separator of the user's locale.
    static Chaine FormaterNombre(Chaine AChaine);

    // "05/03/2013 14:07:00", without the time at midnight. Reading also takes "." and the locale's own separator.
    static Chaine TDateTimeToString(TDateTime ADate, bool AAvecHeure);
    static TDateTime StringToTDateTime(VueChaine ADate, bool AAvecHeure);

    // "#FF8000". System colours are written as a light grey. Reading raises EConvertError.
    static Chaine TColorToString(TColor ACouleur);
    static TColor StringToTColor(VueChaine ACouleur);
    static Chaine TAlignmentToString(TAlignment AValeur);
    static TAlignment StringToTAlignment(VueChaine AValeur);
    static Chaine TFontStylesToString(TFontStyles AValeur);  // "fsBoldfsUnderline"
    static TFontStyles StringToTFontStyles(VueChaine AValeur);

    // "[1..3,5]". Reading also takes flags: "0110" holds 1 and 2. An item that isn't one, and one with more numbers
    // than any set of the system has, end it with false; the numbers in front stay.
    static Chaine EnsembleCardinalToString(const TypeEnsembleCardinal& AEnsemble);
    static bool StringToEnsembleCardinal(VueChaine AChaine, TypeEnsembleCardinal& AEnsemble);
    // The same for small numbers: those from 1 to ANombre are written, those up to 80 read.
    using TypeEnsemble = std::bitset<88>;
    static Chaine TypeEnsembleToString(const TypeEnsemble& AEnsemble, Cardinal ANombre);
    static TypeEnsemble StringToTypeEnsemble(VueChaine AValeur, Cardinal ANombre);
    // The number whose bits are the members.
    template <class E>
    static Chaine SetOfToString(Ensemble<E> AValeur) {
        static_assert(sizeof AValeur <= sizeof(Cardinal));
        return CardinalToString(AValeur.EnBits());
    }

    // A character for each week, "1" or "0"; then the short form, "[1..3,5]".
    static Chaine TypeDomaineToString(TypeDomaine ADomaine);
    static TypeDomaine StringToTypeDomaine(VueChaine AValeur);
    static Chaine TypeDomaineToStringCourte(TypeDomaine ADomaine);
    static TypeDomaine StringCourteToTypeDomaine(VueChaine AValeur);

    // As the relational export names it; some kinds have no name there.
    static Chaine NomTypeHttpVariable(TypeHttpVariable AValeur);
};
