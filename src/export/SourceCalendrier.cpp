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
    FTexte.append(AValeur);
    std::replace_if(FTexte.end() - std::ssize(AValeur), FTexte.end(), EstCaractereDeControle, u' ');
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
    AjouterHeure(ANom, AHeure, {});
}

void TSourceCalendrier::AjouterHeureUtc(VueChaine ANom, TDateTime AHeure) {
    AjouterHeure(ANom, AHeure, u"Z");
}

// Without a template: a year has a thousand of them.
void TSourceCalendrier::AjouterHeure(VueChaine ANom, TDateTime AHeure, VueChaine AZone) {
    int annee, mois, jour, heure, minute, seconde, ms;
    DecoderDate(AHeure, annee, mois, jour);
    DecoderHeure(AHeure, heure, minute, seconde, ms);
    Char texte[] = u":yyyymmddThhnnss";
    auto ecrire = [&](Cardinal AValeur, std::size_t ADebut, std::size_t AChiffres) {
        for (; AChiffres--; AValeur /= 10)
            texte[ADebut + AChiffres] = Char(u'0' + AValeur % 10);
    };
    ecrire(Cardinal((annee * 100 + mois) * 100 + jour), 1, 8);
    ecrire(Cardinal((heure * 100 + minute) * 100 + seconde), 10, 6);
    FTexte.append(ANom).append(texte).append(AZone).append(u"\r\n");
}

void TSourceCalendrier::AjouterJour(VueChaine ANom, TDateTime AJour) {
    Ajouter(Chaine(ANom) + u";VALUE=DATE", FormaterDate(u"yyyymmdd", AJour));
}
