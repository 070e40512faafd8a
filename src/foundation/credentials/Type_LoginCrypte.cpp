#include "foundation/credentials/Type_LoginCrypte.h"

#include "platform/text/Texte.h"
#include "serialisation/types/AttributsType.h"

const AttributsType Attributs_TypeLoginCrypte{.Comparateur = ComparerTextesCryptes<TypeLoginCrypte>};

TypeLoginCrypte ChaineVersLoginCrypte(VueChaine ATexte) {
    TypeLoginCrypte login;
    CrypterChaine(EnMajuscules(SansBlancs(ATexte)), login.FValeurCryptee);
    return login;
}

TypeLoginCrypte HexaVersLoginCrypte(VueChaine ATexte) {
    TypeLoginCrypte login;
    login.DepuisHexa(ATexte);
    return login;
}

void TypeLoginCrypte::DepuisTableauOctets(VueOctets AAncienneForme) {
    *this = ChaineVersLoginCrypte(DecrypterChaineAnsi(AAncienneForme));
}
