#pragma once
// Times of day and durations as people write them: 8h30, or 8,50 in hundredths of an hour ("centihours").
//
// Conversions round to the nearest. Reading takes a text without a separator as minutes or hundredths, and raises
// EConvertError for what isn't a number.
#include "foundation/objects/Description.h"

ENUMERATION(TypeFormatHeure, FH_HeuresMinutesSecondes, FH_HeuresMinutes, FH_CentiemesHeures)

struct TypeOptionsTemps {
    VueChaine Remplissage = {};  // in front of hours of one digit
    bool EnCentiemes = false;
    bool AvecMn = false;  // "1h30mn00s"
    Char CaracHeure = u'h';
    bool AvecSepMilliers = false;  // "1 000h00"
};

// How FormaterHeure writes each number (FormaterNombreMasque).
struct TypeMasquesHeure {
    VueChaine Heures = u"0";
    VueChaine Minutes = u"00";  // and hundredths
    VueChaine Secondes = u"00";
};

class TCustomTime {
public:
    static constexpr Char CaractereHeure = u'h';
    static constexpr Char SeparateurHeureEtranger = u'.';  // read as well

    static Integer CentihourToMinute(Integer ACentihours);
    static Integer MinuteToCentihour(Integer AMinutes);
    static Double MinuteToHour(Integer AMinutes) { return MinuteToCentihour(AMinutes) / 100.0; }

    // Hours above 23 give one whole day. Raises EConvertError for minutes that no hour has.
    static TDateTime EncoderHeures(Integer AHeures, Integer AMinutes);
    static TDateTime MinutesEnDateTime(Integer AMinutes) { return EncoderHeures(AMinutes / 60, AMinutes % 60); }
    static Integer DateTimeEnMinutes(TDateTime ADateTime);  // of its time of day
    // Never negative. Seconds are dropped.
    static Integer DifferenceDateTime(TDateTime ADate1, TDateTime ADate2);
    static Int64 DifferenceDateTimeMS(TDateTime ADate1, TDateTime ADate2);

    static Chaine MinuteToString(Integer AMinutes);
    static Integer StringToMinute(VueChaine AChaine);
    // Checks and completes a time of five characters: "8 h 5" becomes " 8h05".
    static bool ValideTime(Chaine& AChaine, Char AAbreviationHeure = CaractereHeure);
    // Whether such a time was left blank; it is then emptied.
    static bool EmptyTime(Chaine& AChaine);

    // Minimiser leaves out the zeros that say nothing: "8,5" and "8".
    static Chaine CentihourToString(Integer ACentihours, bool Minimiser);
    static Integer StringToCentihour(VueChaine AChaine);

    // "8h18", or "8,30" in hundredths. Without Format nothing separates the two parts.
    static Chaine HeureEnChaine(Integer HeureCentieme, bool EnCentiemes, bool Format = true,
                                Char CarSepar = CaractereHeure);
    static Chaine DureeEnChaineSelonFormat(Integer ADuree, bool ADureeEnCentieme, bool AFormatCentieme);

    // Half a minute is rounded down.
    static Chaine TempsEnChaine(Int64 ASecondes, const TypeOptionsTemps& AOptions = {});
    // A number of places, in thousandths. Raises EZeroDivide when an hour has none.
    static Chaine DureePlaceEnChaine(bool EnHeure, Integer PlacesHeure, Integer NbPlaces);

    static Chaine FormaterHeure(Int64 ASecondes, TypeFormatHeure AFormat, VueChaine ASeparateur,
                                const TypeMasquesHeure& AMasques = {});
    // Fills a picture from its right end: "0" takes a digit, "#" a digit or a blank, "*" all digits that remain. What
    // stands between brackets, and the character in front of them, is left out when no digit remains. Digits beyond the
    // picture go in front.
    static Chaine FormaterNombreMasque(VueChaine AMasque, UInt64 AValeur);
};
