#include "export/SourceCalendrier.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

namespace {

TEXTE_TRADUISIBLE(ChainesImpression, LangueExportIcal, u"fr");

Chaine Echapper(VueChaine ATexte) {
    auto estSpecial = [](Char c) { return c == u'\n' || c == u'\r' || c == u'\\' || c == u',' || c == u';'; };
    Chaine resultat;
    resultat.reserve(2 * ATexte.size());
    while (true) {
        auto special = std::ranges::find_if(ATexte, estSpecial);
        resultat += VueChaine(ATexte.begin(), special);
        if (special == ATexte.end())
            return resultat;
        resultat += {u'\\', *special < u' ' ? u'n' : *special};
        ATexte = {special, ATexte.end()};
        ATexte.remove_prefix(ATexte.starts_with(u"\r\n") ? 2 : 1);
    }
}

}  // namespace

void TSourceCalendrier::Ajouter(VueChaine ANom, VueChaine AValeur) {
    FTexte.append(ANom).append(u":");
    FTexte.append(AValeur);
    std::replace_if(FTexte.end() - std::ssize(AValeur), FTexte.end(), EstControle, u' ');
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
