#include "platform/text/CodesLocale.h"

#include <unicode/uloc.h>

#include "platform/text/Texte.h"

CodesLocale CodesDeLocale(Cardinal ALocale) {
    UErrorCode erreur = U_ZERO_ERROR;
    char nom[ULOC_FULLNAME_CAPACITY] = "", langue[ULOC_LANG_CAPACITY] = "", pays[ULOC_COUNTRY_CAPACITY] = "";
    uloc_getLocaleForLCID(ALocale, nom, sizeof nom, &erreur);
    uloc_getLanguage(nom, langue, sizeof langue, &erreur);
    uloc_getCountry(nom, pays, sizeof pays, &erreur);
    return U_SUCCESS(erreur) ? CodesLocale{DeAscii(langue), DeAscii(pays)} : CodesLocale{};
}
