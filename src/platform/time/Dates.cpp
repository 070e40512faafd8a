/*
 * Converts between calendar dates and day counts by integer arithmetic, and writes and reads dates
 * as the user's language does. Separer rounds and splits a date-time for the decoders, the weekday
 * and EnMillisecondes alike, so they agree on the day. Usages takes the names, the short model and
 * its separator from ICU; FormaterDate writes the short form from that model, and LireDate reads
 * its fields in the same order.
 */
#include "platform/time/Dates.h"

#include <unicode/udat.h>

#include <cmath>

#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "platform/time/Horloge.h"

namespace {

constexpr Int64 MsParJour = 86'400'000;

struct JourEtMs {
    Int64 Jour;
    Int64 Ms;
};
JourEtMs Separer(TDateTime ADate) {
    // Rounds before splitting, so a time a hair under midnight becomes a whole day, not 24
    // o'clock. -1.25 gives -108'000'000 ms; division towards zero leaves day -1 and -21'600'000
    // ms, which abs turns into 6 o'clock.
    Int64 ms = std::llround(ADate.Jours * double(MsParJour));
    return {ms / MsParJour, std::abs(ms % MsParJour)};
}

// The user's language on dates.
struct Usages {
    explicit Usages(const std::string& ALocale) {
        UErrorCode erreur = U_ZERO_ERROR;
        UDateFormat* format = udat_open(UDAT_NONE, UDAT_SHORT, ALocale.c_str(), nullptr, 0, nullptr, 0, &erreur);
        for (int i = 0; i < 12; ++i) {
            Mois[0][i] = Symbole(format, UDAT_SHORT_MONTHS, i);
            Mois[1][i] = Symbole(format, UDAT_MONTHS, i);
        }
        for (int i = 0; i < 7; ++i) {
            // Theirs start at 1 with Sunday.
            Jours[0][i] = Symbole(format, UDAT_SHORT_WEEKDAYS, (i + 1) % 7 + 1);
            Jours[1][i] = Symbole(format, UDAT_WEEKDAYS, (i + 1) % 7 + 1);
        }
        Char modele[64];
        int longueur = udat_toPattern(format, false, modele, 64, &erreur);
        udat_close(format);
        // "M/d/yy" becomes "m/d/yyyy": the first y writes all four, the second finds a y at the
        // end and adds nothing.
        for (Char c : U_SUCCESS(erreur) ? VueChaine(modele, std::size_t(longueur)) : u"dd/MM/y") {
            c = MinusculeAscii(c);
            // A year is always written whole.
            if (c != u'y')
                ModeleCourt += c;
            else if (!ModeleCourt.ends_with(c))
                ModeleCourt += u"yyyy";
        }
        Separateur = ModeleCourt[ModeleCourt.find_first_not_of(u"dmy")];
    }

    // Has an error code of its own, so a name that can't be read stays empty without pushing the
    // model to its fallback.
    static Chaine Symbole(const UDateFormat* AFormat, UDateFormatSymbolType AFamille, int AIndice) {
        UErrorCode erreur = U_ZERO_ERROR;
        Char nom[64];
        int longueur = udat_getSymbols(AFormat, AFamille, AIndice, nom, 64, &erreur);
        return U_SUCCESS(erreur) ? Chaine(nom, std::size_t(longueur)) : Chaine();
    }

    Chaine Mois[2][12], Jours[2][7];  // short, then whole
    Chaine ModeleCourt;
    Char Separateur;
};

}  // namespace

TDateTime EncoderDate(int AAnnee, int AMois, int AJour) {
    // Years that start in March end with the leap day, which makes their lengths regular.
    int mois = AMois - 1;
    // Rounds the carry down for months below 1: month 0 is December of the year before, month 13
    // January of the next.
    Int64 annee = AAnnee + (mois >= 0 ? mois / 12 : (mois - 11) / 12);
    mois = (mois % 12 + 12) % 12 + 1;
    annee -= mois <= 2;
    Int64 siecles = (annee >= 0 ? annee : annee - 399) / 400;
    Int64 dansSiecles = annee - siecles * 400;
    // Days from 1 March to the first of the month: 0 for March, 31 for April, 61 for May, 306 for
    // January.
    Int64 jour = (153 * (mois + (mois > 2 ? -3 : 9)) + 2) / 5;
    // 400 years have 146'097 days. The last number brings 30 December 1899 to 0: 4 * 146'097 + 299
    // * 365 + 74 - 2 + 275 + 30 - 1 is 693'899.
    return double(siecles * 146'097 + dansSiecles * 365 + dansSiecles / 4 - dansSiecles / 100 + jour + AJour - 1 -
                  693'899);
}

TDateTime EncoderHeure(int AHeure, int AMinute, int ASeconde, int AMs) {
    return double(((Int64(AHeure) * 60 + AMinute) * 60 + ASeconde) * 1000 + AMs) / double(MsParJour);
}

Int64 EnMillisecondes(TDateTime ADate) {
    JourEtMs date = Separer(ADate);
    return date.Jour * MsParJour + date.Ms;
}
TDateTime DepuisMillisecondes(Int64 AMs) {
    // This remainder is never negative, so the day rounds down: -64'800'000 leaves 21'600'000 and
    // day -1, written as -1.25.
    Int64 ms = (AMs % MsParJour + MsParJour) % MsParJour;
    Int64 jour = (AMs - ms) / MsParJour;
    return double(jour) + (jour < 0 ? -double(ms) : double(ms)) / double(MsParJour);
}

bool DateValide(int AAnnee, int AMois, int AJour) {
    if (AAnnee < 1 || AAnnee > 9999 || AMois < 1 || AMois > 12 || AJour < 1)
        return false;
    // The month's length is the distance between two firsts; for December, month 13 carries over
    // into the next year.
    return AJour <= EncoderDate(AAnnee, AMois + 1, 1).Jours - EncoderDate(AAnnee, AMois, 1).Jours;
}

void DecoderDate(TDateTime ADate, int& AAnnee, int& AMois, int& AJour) {
    Int64 jours = Separer(ADate).Jour + 693'899;
    Int64 siecles = (jours >= 0 ? jours : jours - 146'096) / 146'097;
    Int64 reste = jours - siecles * 146'097;
    // Takes out the leap days before dividing. On the last day of the 400 years, 146'096 - 100 + 4
    // - 1 gives 145'999, hence year 399, where a plain division would say 400.
    Int64 annee = (reste - reste / 1460 + reste / 36'524 - reste / 146'096) / 365;
    reste -= 365 * annee + annee / 4 - annee / 100;
    // Inverts the month formula of EncoderDate: day 31 gives month 1, April, and 31 - 31 + 1 makes
    // it the 1st.
    Int64 mois = (5 * reste + 2) / 153;
    AJour = int(reste - (153 * mois + 2) / 5 + 1);
    AMois = int(mois < 10 ? mois + 3 : mois - 9);
    AAnnee = int(annee + siecles * 400 + (AMois <= 2));
}

void DecoderHeure(TDateTime ADate, int& AHeure, int& AMinute, int& ASeconde, int& AMs) {
    Int64 ms = Separer(ADate).Ms;
    AHeure = int(ms / 3'600'000);
    AMinute = int(ms / 60'000 % 60);
    ASeconde = int(ms / 1000 % 60);
    AMs = int(ms % 1000);
}

int JourDeLaSemaine(TDateTime ADate) {
    // 30 December 1899 was a Saturday.
    return int(((Separer(ADate).Jour + 5) % 7 + 7) % 7) + 1;
}

Chaine FormaterDate(VueChaine AModele, TDateTime ADate) {
    int annee, mois, jour, heure, minute, seconde, ms;
    DecoderDate(ADate, annee, mois, jour);
    DecoderHeure(ADate, heure, minute, seconde, ms);

    Chaine resultat;
    auto nombre = [&](int AValeur, std::size_t AChiffres) {
        Chaine chiffres = EntierEnTexte(AValeur);
        resultat.append(AChiffres - std::min(AChiffres, chiffres.size()), u'0') += chiffres;
    };
    bool apresHeure = false;
    for (std::size_t i = 0; i < AModele.size();) {
        Char lettre = MinusculeAscii(AModele[i]);
        std::size_t fin = i + 1;
        if (lettre == u'"' || lettre == u'\'') {
            // Without a closing quote, the text runs to the end of the model; i then lands past
            // the end and the loop stops.
            fin = std::min(AModele.find(AModele[i], i + 1), AModele.size());
            resultat += AModele.substr(i + 1, fin - i - 1);
            i = fin + 1;
            continue;
        }
        while (fin < AModele.size() && MinusculeAscii(AModele[fin]) == lettre)
            ++fin;
        std::size_t longueur = fin - i;
        switch (lettre) {
            case u'd':
                if (longueur <= 2)
                    nombre(jour, longueur);
                else if (longueur <= 4)
                    resultat += NomJour(JourDeLaSemaine(ADate), longueur == 4);
                else
                    resultat += FormaterDate(ModeleDateCourte(), ADate);
                break;
            case u'm':
                if (longueur <= 2)
                    nombre(apresHeure ? minute : mois, longueur);
                else
                    resultat += NomMois(mois, longueur > 3);
                break;
            case u'y':
                nombre(longueur <= 2 ? annee % 100 : annee, longueur <= 2 ? 2 : 4);
                break;
            case u'h':
                nombre(heure, longueur);
                break;
            case u'n':
                nombre(minute, longueur);
                break;
            case u's':
                nombre(seconde, longueur);
                break;
            case u'z':
                nombre(ms, longueur);
                break;
            default:
                resultat += AModele.substr(i, longueur);
        }
        // Punctuation leaves the flag alone, so in "h:mm" the minutes still follow their hour. Any
        // other letter clears it: in "h:mm m" the last m is the month.
        if (lettre >= u'a' && lettre <= u'z')
            apresHeure = lettre == u'h';
        i = fin;
    }
    return resultat;
}

Chaine NomMois(int AMois, bool ALong) {
    return AMois >= 1 && AMois <= 12 ? SelonLocale<Usages>().Mois[ALong][AMois - 1] : Chaine();
}
Chaine NomJour(int AJour, bool ALong) {
    return AJour >= 1 && AJour <= 7 ? SelonLocale<Usages>().Jours[ALong][AJour - 1] : Chaine();
}
const Chaine& ModeleDateCourte() {
    return SelonLocale<Usages>().ModeleCourt;
}
Char SeparateurDate() {
    return SelonLocale<Usages>().Separateur;
}

std::optional<TDateTime> LireDate(VueChaine ATexte) {
    int annee, mois, jour;
    DecoderDate(Maintenant(), annee, mois, jour);
    const int anneeCourante = annee;

    VueChaine reste = SansBlancs(ATexte);
    Chaine modele = ModeleDateCourte();
    modele.erase(std::unique(modele.begin(), modele.end()), modele.end());
    // One separator means two numbers: the year leaves the model and keeps today's value from
    // above.
    if (std::count(reste.begin(), reste.end(), SeparateurDate()) == 1)
        std::erase(modele, u'y');
    for (Char lettre : modele) {
        if (lettre == SeparateurDate())
            continue;
        VueChaine champ = reste.substr(0, reste.find(SeparateurDate()));
        reste.remove_prefix(std::min(champ.size() + 1, reste.size()));
        auto nombre = LireInteger(champ);
        if (!nombre || champ.find_first_not_of(u"0123456789") != VueChaine::npos)
            return std::nullopt;
        (lettre == u'd' ? jour : lettre == u'm' ? mois : annee) = *nombre;
        // Adds whole centuries, to land between 50 years back and 49 ahead. In 2000, 50 gives
        // (1950 - 50 + 99) / 100 = 19, so 1950; 49 gives 20, so 2049.
        if (lettre == u'y' && champ.size() <= 2)
            annee += (anneeCourante - 50 - annee + 99) / 100 * 100;
    }
    if (!reste.empty() || !DateValide(annee, mois, jour))
        return std::nullopt;
    return EncoderDate(annee, mois, jour);
}
