#include "foundation/credentials/Type_MotDePasseCrypte.h"

#include "platform/text/Texte.h"
#include "serialisation/types/AttributsType.h"

const AttributsType Attributs_TypeMotDePasseCrypte{.Comparateur = ComparerTextesCryptes<TypeMotDePasseCrypte>};

namespace {

constexpr VueChaine MarqueMotDePasseVide = u"@mapelixô84#";

}  // namespace

void TypeMotDePasseCrypte::SetValeur(VueChaine ATexte) {
    SetValeurAvecCase(EnMajuscules(ATexte));
}
void TypeMotDePasseCrypte::SetValeurAvecCase(VueChaine ATexte) {
    CrypterChaine(ATexte, FValeurCryptee);
}

void TypeMotDePasseCrypte::DepuisTableauOctets(VueOctets AAncienneForme, bool AGarderCase) {
    Chaine texte = DecrypterChaineAnsi(AAncienneForme);
    if (texte == MarqueMotDePasseVide)
        texte.clear();
    AGarderCase ? SetValeurAvecCase(texte) : SetValeur(texte);
}
