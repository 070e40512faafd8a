#pragma once
// A password as records hold it: cut at 12 characters, scrambled.
#include "foundation/credentials/TexteCrypte.h"

struct TypeMotDePasseCrypte : TexteCrypte<28> {
    void SetValeur(VueChaine ATexte);  // in capitals
    void SetValeurAvecCase(VueChaine ATexte);
    std::size_t Longueur() const { return GetValeur().size(); }

    // From the older stored form, of one byte a character, where a marker stood for the empty password.
    void DepuisTableauOctets(VueOctets AAncienneForme, bool AGarderCase = false);
};
ATTRIBUTS_TYPE(TypeMotDePasseCrypte)
DECRIRE_OPAQUE(TypeMotDePasseCrypte)
