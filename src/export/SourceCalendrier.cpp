#include "export/SourceCalendrier.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/text/Balayage.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"

namespace {

TEXTE_TRADUISIBLE(ChainesImpression, LangueExportIcal, u"fr");

constexpr std::string_view FinDeLigne = "\r\n";

std::string SansControles(VueChaine ATexte) {
    if (!UnCaractereEst(ATexte, [](Char c) { return EstControle(c); }))
        return EnUtf8(ATexte);
    Chaine texte(ATexte);
    std::ranges::replace_if(texte, EstControle, u' ');
    return EnUtf8(texte);
}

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

void TSourceCalendrier::Ajouter(std::string_view ANom, VueChaine AValeur) {
    CommencerLigne(ANom, AValeur);
    FTexte += FinDeLigne;
}

void TSourceCalendrier::CommencerLigne(std::string_view ANom, VueChaine AValeur) {
    FTexte.append(ANom).append(":").append(SansControles(AValeur));
}

void TSourceCalendrier::TerminerLigne(Cardinal ANombre) {
    FTexte.append(std::to_string(ANombre)).append(FinDeLigne);
}

void TSourceCalendrier::AjouterLibelle(std::string_view ANom, VueChaine AValeur) {
    FTexte.append(ANom).append(";LANGUAGE=");
    Ajouter(EnUtf8(RS_LangueExportIcal.Texte()), AValeur);
}

void TSourceCalendrier::AjouterTexte(std::string_view ANom, VueChaine ATexte) {
    if (!SansBlancs(ATexte).empty())
        AjouterLibelle(ANom, Echapper(ATexte));
}

void TSourceCalendrier::AjouterHeureLocale(std::string_view ANom, TDateTime AHeure) {
    AjouterHeure(ANom, AHeure, {});
}

void TSourceCalendrier::AjouterHeureUtc(std::string_view ANom, TDateTime AHeure) {
    AjouterHeure(ANom, AHeure, "Z");
}

// Without a template: a year has a thousand of them.
void TSourceCalendrier::AjouterHeure(std::string_view ANom, TDateTime AHeure, std::string_view AZone) {
    int annee, mois, jour, heure, minute, seconde, ms;
    DecoderDate(AHeure, annee, mois, jour);
    DecoderHeure(AHeure, heure, minute, seconde, ms);
    char texte[] = ":yyyymmddThhnnss";
    auto ecrire = [&](Cardinal AValeur, std::size_t ADebut, std::size_t AChiffres) {
        for (; AChiffres--; AValeur /= 10)
            texte[ADebut + AChiffres] = char('0' + AValeur % 10);
    };
    ecrire(Cardinal((annee * 100 + mois) * 100 + jour), 1, 8);
    ecrire(Cardinal((heure * 100 + minute) * 100 + seconde), 10, 6);
    FTexte.append(ANom).append(texte).append(AZone).append(FinDeLigne);
}

void TSourceCalendrier::AjouterJour(std::string_view ANom, TDateTime AJour) {
    Ajouter(std::string(ANom) + ";VALUE=DATE", FormaterDate(u"yyyymmdd", AJour));
}
