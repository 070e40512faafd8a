#include "http/core/request/FiltreFailleXSS.h"

#include "platform/text/Texte.h"

namespace {

// A line of the access journal passes several filters: no search for each character.
struct TypeAdmis {
    std::array<bool, 128> Est = {};

    constexpr explicit TypeAdmis(VueChaine ACaracteres) {
        for (Char c : ACaracteres)
            Est[c] = true;
    }
};

Chaine Filtrer(VueChaine ATexte, VueChaine ARemplacement, const TypeAdmis& AAdmis) {
    Chaine resultat;
    resultat.reserve(ATexte.size());
    for (Char c : ATexte) {
        if (c < AAdmis.Est.size() && AAdmis.Est[c])
            resultat += c;
        else
            resultat += ARemplacement;
    }
    return resultat;
}

Chaine DoublerBarres(VueChaine ATexte) {
    return Remplacer(ATexte, u"/", u"\\\\");
}

}  // namespace

#define CHIFFRES u"0123456789"
#define LETTRES u"abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ"
#define BLANCS u" \t\n\f\r"

#define FILTRE(Nom, ATexte, Admis)                                                    \
    Chaine TFiltreFailleXSS::Nom(VueChaine aTexteAFiltrer, VueChaine aRemplacement) { \
        static constexpr TypeAdmis admis(Admis);                                      \
        return Filtrer(ATexte, aRemplacement, admis);                                 \
    }
FILTRE(AutoriserNumerique, aTexteAFiltrer, CHIFFRES)
FILTRE(AutoriserAlphabetique, aTexteAFiltrer, LETTRES)
FILTRE(AutoriserAlphaNumerique, aTexteAFiltrer, CHIFFRES LETTRES)
FILTRE(FiltrerURL, aTexteAFiltrer, CHIFFRES LETTRES u":-._?,'/\\+&%$#=~")
FILTRE(FiltrerURIPourLog, DoublerBarres(aTexteAFiltrer), CHIFFRES LETTRES u".\\")
FILTRE(FiltrerAdresseIP, DoublerBarres(aTexteAFiltrer), CHIFFRES LETTRES u"_;-.")
FILTRE(FiltrerSuiviConnexionPourLog, aTexteAFiltrer, CHIFFRES LETTRES u",_\"" BLANCS)
FILTRE(FiltrerXForwardedForPourLog, aTexteAFiltrer, CHIFFRES u"abcdefABCDEF:.[]" BLANCS)  // IPv6 too
FILTRE(FiltrePourParametreSecuriteClientServeur, aTexteAFiltrer, CHIFFRES LETTRES u".;:")
