#include "objects/values/Times.h"

#include <cmath>

#include "foundation/values/Mathematique.h"
#include "platform/Erreurs.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

TEXTE_TRADUISIBLE(Times, HeureIncorrecte, u"%d h %d n'est pas une heure correcte");

namespace {

// Without its sign, the lowest value included.
UInt64 Absolue(Int64 AValeur) {
    return AValeur < 0 ? -UInt64(AValeur) : UInt64(AValeur);
}

// From a unit of which an hour has ADe to one of which it has AVers.
Integer Convertir(Integer AValeur, Integer ADe, Integer AVers) {
    Int64 resultat = (std::abs(Int64(AValeur)) * AVers + ADe / 2) / ADe;
    return Integer(AValeur < 0 ? -resultat : resultat);
}

Chaine DeuxChiffres(UInt64 AValeur) {
    return {Char(u'0' + AValeur / 10), Char(u'0' + AValeur % 10)};
}

Chaine Signe(Int64 AValeur) {
    return AValeur < 0 ? u"-" : u"";
}

Chaine EnTexte(Int64 AValeur, Integer AParHeure, Char ASeparateur) {
    UInt64 valeur = Absolue(AValeur), parHeure = UInt64(AParHeure);
    return Signe(AValeur) + CardinalEnTexte(valeur / parHeure) + ASeparateur + DeuxChiffres(valeur % parHeure);
}

// What follows a minus sign counts, and what stands in front of it doesn't.
Integer DepuisTexte(VueChaine AChaine, Integer AParHeure, VueChaine ASeparateurs) {
    std::size_t moins = AChaine.find(u'-');
    if (moins != VueChaine::npos)
        AChaine.remove_prefix(moins + 1);

    Int64 total = 0;
    std::size_t separateur = AChaine.find_first_of(ASeparateurs);
    if (separateur != VueChaine::npos) {
        if (separateur > 0)
            total = Int64(EnInteger(AChaine.substr(0, separateur))) * AParHeure;
        AChaine.remove_prefix(separateur + 1);
    }
    bool dixiemes = AParHeure == 100 && separateur != VueChaine::npos && AChaine.size() == 1;
    total += Int64(EnInteger(AChaine)) * (dixiemes ? 10 : 1);
    // Read once more for its bounds.
    return EnInteger(EntierEnTexte(moins == VueChaine::npos ? total : -total));
}

Chaine GrouperMilliers(Chaine AChiffres) {
    for (std::size_t position = AChiffres.size(); position > 3;)
        AChiffres.insert(position -= 3, 1, u' ');
    return AChiffres;
}

// How much of the picture remains without the group that ends before AFin and the character in front of it.
std::size_t AvantGroupe(VueChaine AMasque, std::size_t AFin) {
    for (Integer profondeur = 1; AFin && profondeur;) {
        --AFin;
        profondeur += (AMasque[AFin] == u']') - (AMasque[AFin] == u'[');
    }
    return AFin ? AFin - 1 : 0;
}

}  // namespace

Integer TCustomTime::CentihourToMinute(Integer ACentihours) {
    return Convertir(ACentihours, 100, 60);
}

Integer TCustomTime::MinuteToCentihour(Integer AMinutes) {
    return Convertir(AMinutes, 60, 100);
}

TDateTime TCustomTime::EncoderHeures(Integer AHeures, Integer AMinutes) {
    if (AHeures > 23)
        return 1;
    if (AHeures < 0 || AMinutes < 0 || AMinutes > 59)
        throw EConvertError(RS_HeureIncorrecte.Formater(AHeures, AMinutes));
    return EncoderHeure(AHeures, AMinutes);
}

Integer TCustomTime::DateTimeEnMinutes(TDateTime ADateTime) {
    int heure, minute, seconde, ms;
    DecoderHeure(ADateTime, heure, minute, seconde, ms);
    return heure * 60 + minute;
}

Integer TCustomTime::DifferenceDateTime(TDateTime ADate1, TDateTime ADate2) {
    return Integer(DifferenceDateTimeMS(ADate1, ADate2) / 60'000);
}

Int64 TCustomTime::DifferenceDateTimeMS(TDateTime ADate1, TDateTime ADate2) {
    return std::llround(std::abs(ADate1 - ADate2) * 86'400'000);
}

Chaine TCustomTime::MinuteToString(Integer AMinutes) {
    return EnTexte(AMinutes, 60, CaractereHeure);
}

Integer TCustomTime::StringToMinute(VueChaine AChaine) {
    return DepuisTexte(AChaine, 60, Chaine{CaractereHeure, SeparateurHeureEtranger});
}

bool TCustomTime::ValideTime(Chaine& AChaine, Char AAbreviationHeure) {
    Chaine heure = AChaine;
    if (heure.size() != 5 || MinusculeAscii(heure[2]) != MinusculeAscii(AAbreviationHeure) || EmptyTime(heure))
        return false;
    if (heure[1] == u' ')
        std::swap(heure[0], heure[1]);
    for (std::size_t i : {1, 3, 4}) {
        if (heure[i] == u' ')
            heure[i] = u'0';
    }
    // The greatest character at each place.
    Char maximum[] = {u'2', heure[0] == u'2' ? u'3' : u'9', heure[2], u'5', u'9'};
    for (std::size_t i = 0; i < 5; ++i) {
        bool blanc = i == 0 && heure[i] == u' ';
        if (i != 2 && !blanc && (heure[i] < u'0' || heure[i] > maximum[i]))
            return false;
    }
    AChaine = heure;
    return true;
}

bool TCustomTime::EmptyTime(Chaine& AChaine) {
    bool vide = AChaine.size() >= 5;
    for (std::size_t i : {0, 1, 3, 4})
        vide = vide && AChaine[i] == u' ';
    if (vide)
        AChaine.clear();
    return vide;
}

Chaine TCustomTime::CentihourToString(Integer ACentihours, bool Minimiser) {
    Chaine texte = EnTexte(ACentihours, 100, SeparateurDecimal());
    if (Minimiser && ACentihours % 10 == 0)
        texte.resize(texte.size() - (ACentihours % 100 ? 1 : 3));
    return texte;
}

Integer TCustomTime::StringToCentihour(VueChaine AChaine) {
    return DepuisTexte(AChaine, 100, Chaine{SeparateurDecimal()});
}

Chaine TCustomTime::HeureEnChaine(Integer HeureCentieme, bool EnCentiemes, bool Format, Char CarSepar) {
    Chaine texte = EnCentiemes ? EnTexte(HeureCentieme, 100, SeparateurDecimal())
                               : EnTexte(CentihourToMinute(HeureCentieme), 60, CarSepar);
    if (!Format)
        texte.erase(texte.size() - 3, 1);
    return texte;
}

Chaine TCustomTime::DureeEnChaineSelonFormat(Integer ADuree, bool ADureeEnCentieme, bool AFormatCentieme) {
    return HeureEnChaine(ADureeEnCentieme ? ADuree : MinuteToCentihour(ADuree), AFormatCentieme);
}

Chaine TCustomTime::TempsEnChaine(Int64 ASecondes, const TypeOptionsTemps& AOptions) {
    UInt64 secondes = Absolue(ASecondes);
    UInt64 minutes = secondes / 60 + (secondes % 60 > 30);
    Chaine heures = CardinalEnTexte(minutes / 60);
    minutes %= 60;
    if (AOptions.AvecSepMilliers)
        heures = GrouperMilliers(heures);

    Chaine texte = Signe(ASecondes);
    if (heures.size() == 1 || heures[1] == u' ')
        texte += AOptions.Remplissage;
    texte += heures;
    if (AOptions.EnCentiemes)
        return texte + SeparateurDecimal() + DeuxChiffres(minutes * 10 / 6);
    texte += AOptions.CaracHeure + DeuxChiffres(minutes);
    return AOptions.AvecMn ? texte + u"mn00s" : texte;
}

Chaine TCustomTime::DureePlaceEnChaine(bool EnHeure, Integer PlacesHeure, Integer NbPlaces) {
    TMethodesMathematique::VerifierDiviseur(PlacesHeure);
    Int64 dixPlacesHeure = Int64(PlacesHeure) * 10;
    if (EnHeure)
        return TempsEnChaine(Int64(NbPlaces) * 36 / dixPlacesHeure, {.Remplissage = u"0"});
    UInt64 centiemes = Absolue(NbPlaces) / UInt64(dixPlacesHeure), reste = Absolue(NbPlaces) % UInt64(dixPlacesHeure);
    centiemes += reste * 2 > UInt64(dixPlacesHeure);
    return Signe(NbPlaces) + EnTexte(Int64(centiemes), 100, SeparateurDecimal());
}

Chaine TCustomTime::FormaterHeure(Int64 ASecondes, TypeFormatHeure AFormat, VueChaine ASeparateur,
                                  const TypeMasquesHeure& AMasques) {
    UInt64 secondes = Absolue(ASecondes);
    Chaine texte = Signe(ASecondes) + FormaterNombreMasque(AMasques.Heures, secondes / 3600);
    if (AFormat == FH_CentiemesHeures) {
        texte += ASeparateur.empty() ? u"," : ASeparateur;
        return texte + FormaterNombreMasque(AMasques.Minutes, secondes % 3600 * 100 / 3600);
    }
    texte.append(ASeparateur) += FormaterNombreMasque(AMasques.Minutes, secondes / 60 % 60);
    if (AFormat == FH_HeuresMinutesSecondes)
        texte.append(ASeparateur) += FormaterNombreMasque(AMasques.Secondes, secondes % 60);
    return texte;
}

Chaine TCustomTime::FormaterNombreMasque(VueChaine AMasque, UInt64 AValeur) {
    Chaine envers;
    auto prendreChiffre = [&] {
        envers += Char(u'0' + AValeur % 10);
        AValeur /= 10;
    };
    // Of the character looked at: 0 is in front of the picture.
    std::size_t rang = AMasque.size();
    while (AValeur || rang) {
        Char motif = rang ? AMasque[rang - 1] : u'*';
        if (motif == u'*') {
            if (AValeur)
                prendreChiffre();
            if (!AValeur)
                rang = rang ? AMasque.find(u'*') : 0;
            continue;
        }
        --rang;
        if (motif == u'0' || (motif == u'#' && AValeur))
            prendreChiffre();
        else if (motif == u'#')
            envers += u' ';
        else if (motif == u']' && !AValeur)
            rang = AvantGroupe(AMasque, rang);
        else if (motif != u'[' && motif != u']')
            envers += motif;
    }
    return {envers.rbegin(), envers.rend()};
}
