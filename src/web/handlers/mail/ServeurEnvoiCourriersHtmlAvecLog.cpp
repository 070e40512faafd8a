#include "web/handlers/mail/ServeurEnvoiCourriersHtmlAvecLog.h"

#include "http/journals/CustomJournal.h"
#include "messaging/mail/ResultatEnvoiCourriersHtml.h"
#include "platform/text/Format.h"

namespace {

// Of a batch that has failed in part, or before its end: who writes to the others again must leave these out.
Chaine DestinatairesServis(const Ref<IResultat>& AResultat) {
    std::vector<Ref<IResultat>> resultats = AResultat->GetTousLesResultats();
    resultats.push_back(AResultat);
    Chaine texte;
    for (const Ref<IResultat>& resultat : resultats) {
        if (const auto* envoi = dynamic_cast<const TResultatEnvoiCourriersHtml*>(resultat.Get())) {
            for (const Chaine& adresse : envoi->DestinatairesServis())
                texte += u"\r\n\t" + adresse;
        }
    }
    return texte.empty() ? texte : u"\r\nLe courrier est parti pour :" + texte;
}

}  // namespace

void TServeurEnvoiCourriersHtmlAvecLog::TraiterResultat(const Ref<IResultat>& AResultat) {
    TCustomJournal::EcrireDansJournal(
        JournalEMail,
        Formater(u"[TServeurEnvoiCourriersHtmlAvecLog] Resultat %s%s : %s%s", AResultat->EstEchec() ? u"[Erreur]" : u"",
                 AResultat->EstAnnulation() ? u"[Annulation]" : u"", AResultat->Libelle(),
                 AResultat->EstEchec() ? DestinatairesServis(AResultat) : Chaine()));
}
