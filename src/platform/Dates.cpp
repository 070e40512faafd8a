#include "platform/Dates.h"

#include <unicode/udat.h>

#include <cmath>

#include "platform/Format.h"
#include "platform/Texte.h"

namespace {

constexpr Int64 MsParJour = 86'400'000;

// A date before 1899 counts its days backwards and its time of day forwards.
struct JourEtMs {
    Int64 Jour;
    Int64 Ms;
};
JourEtMs Separer(TDateTime ADate) {
    Int64 ms = std::llround(ADate.Jours * double(MsParJour));
    return {ms / MsParJour, std::abs(ms % MsParJour)};
}

Chaine Nom(UDateFormatSymbolType AFamille, int AIndice) {
    UErrorCode erreur = U_ZERO_ERROR;
    UDateFormat* format = udat_open(UDAT_DEFAULT, UDAT_DEFAULT, NomLocale().c_str(), nullptr, 0, nullptr, 0, &erreur);
    Char nom[64];
    int longueur = udat_getSymbols(format, AFamille, AIndice, nom, 64, &erreur);
    udat_close(format);
    return U_SUCCESS(erreur) ? Chaine(nom, std::size_t(longueur)) : Chaine();
}

}  // namespace

TDateTime EncoderDate(int AAnnee, int AMois, int AJour) {
    // Years that start in March end with the leap day, which makes their lengths regular.
    int mois = AMois - 1;
    Int64 annee = AAnnee + (mois >= 0 ? mois / 12 : (mois - 11) / 12);
    mois = (mois % 12 + 12) % 12 + 1;
    annee -= mois <= 2;
    Int64 siecles = (annee >= 0 ? annee : annee - 399) / 400;
    Int64 dansSiecles = annee - siecles * 400;
    Int64 jour = (153 * (mois + (mois > 2 ? -3 : 9)) + 2) / 5;
    return double(siecles * 146'097 + dansSiecles * 365 + dansSiecles / 4 - dansSiecles / 100 + jour + AJour - 1 -
                  693'899);
}

TDateTime EncoderHeure(int AHeure, int AMinute, int ASeconde, int AMs) {
    return double(((Int64(AHeure) * 60 + AMinute) * 60 + ASeconde) * 1000 + AMs) / double(MsParJour);
}

bool DateValide(int AAnnee, int AMois, int AJour) {
    if (AAnnee < 1 || AAnnee > 9999 || AMois < 1 || AMois > 12 || AJour < 1)
        return false;
    return AJour <= EncoderDate(AAnnee, AMois + 1, 1).Jours - EncoderDate(AAnnee, AMois, 1).Jours;
}

void DecoderDate(TDateTime ADate, int& AAnnee, int& AMois, int& AJour) {
    Int64 jours = Separer(ADate).Jour + 693'899;
    Int64 siecles = (jours >= 0 ? jours : jours - 146'096) / 146'097;
    Int64 reste = jours - siecles * 146'097;
    Int64 annee = (reste - reste / 1460 + reste / 36'524 - reste / 146'096) / 365;
    reste -= 365 * annee + annee / 4 - annee / 100;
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
    auto nombre = [&](int AValeur, std::size_t AChiffres) { resultat += Formater(u"%.*d", int(AChiffres), AValeur); };
    bool apresHeure = false;
    for (std::size_t i = 0; i < AModele.size();) {
        Char lettre = MinusculeAscii(AModele[i]);
        std::size_t fin = i + 1;
        if (lettre == u'"' || lettre == u'\'') {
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
                else
                    resultat +=
                        Nom(longueur == 3 ? UDAT_SHORT_WEEKDAYS : UDAT_WEEKDAYS, JourDeLaSemaine(ADate) % 7 + 1);
                break;
            case u'm':
                if (longueur <= 2)
                    nombre(apresHeure ? minute : mois, longueur);
                else
                    resultat += Nom(longueur == 3 ? UDAT_SHORT_MONTHS : UDAT_MONTHS, mois - 1);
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
        if (lettre >= u'a' && lettre <= u'z')
            apresHeure = lettre == u'h';
        i = fin;
    }
    return resultat;
}
