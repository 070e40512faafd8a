#include "export/SourceCalendrier.h"

#include "platform/text/Format.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

namespace {

TEXTE_TRADUISIBLE(ChainesImpression, LangueExportIcal, u"fr");

bool EstCaractereDeControle(Char ACaractere) {
    return ACaractere < u' ' || ACaractere == 0x7F;
}

Chaine Echapper(VueChaine ATexte) {
    Chaine resultat;
    for (Char caractere : Remplacer(ATexte, u"\r\n", u"\n")) {
        if (caractere == u'\n' || caractere == u'\r')
            resultat += u"\\n";
        else if (caractere == u'\\' || caractere == u',' || caractere == u';')
            resultat += {u'\\', caractere};
        else
            resultat += caractere;
    }
    return resultat;
}

}  // namespace

void TSourceCalendrier::Ajouter(VueChaine ANom, VueChaine AValeur) {
    FTexte.append(ANom).append(u":");
    std::ranges::replace_copy_if(AValeur, std::back_inserter(FTexte), EstCaractereDeControle, u' ');
    FTexte.append(u"\r\n");
}

void TSourceCalendrier::AjouterLibelle(VueChaine ANom, VueChaine AValeur) {
    Ajouter(Chaine(ANom) + u";LANGUAGE=" + RS_LangueExportIcal.Texte(), AValeur);
}

void TSourceCalendrier::AjouterTexte(VueChaine ANom, VueChaine ATexte) {
    if (!SansBlancs(ATexte).empty())
        AjouterLibelle(ANom, Echapper(ATexte));
}

void TSourceCalendrier::AjouterHeureLocale(VueChaine ANom, TDateTime AHeure) {
    Ajouter(ANom, FormaterDate(u"yyyymmdd\"T\"hhnnss", AHeure));
}

void TSourceCalendrier::AjouterHeureUtc(VueChaine ANom, TDateTime AHeure) {
    Ajouter(ANom, FormaterDate(u"yyyymmdd\"T\"hhnnss\"Z\"", AHeure));
}

void TSourceCalendrier::AjouterJour(VueChaine ANom, TDateTime AJour) {
    Ajouter(Chaine(ANom) + u";VALUE=DATE", FormaterDate(u"yyyymmdd", AJour));
}
