#include "web/handlers/mail/ServeurEnvoiCourriersHtmlAvecLog.h"

#include "http/journals/CustomJournal.h"
#include "platform/text/Format.h"

void TServeurEnvoiCourriersHtmlAvecLog::TraiterResultat(const Ref<IResultat>& AResultat) {
    TCustomJournal::EcrireDansJournal(
        JournalEMail,
        Formater(u"[TServeurEnvoiCourriersHtmlAvecLog] Resultat %s%s : %s", AResultat->EstEchec() ? u"[Erreur]" : u"",
                 AResultat->EstAnnulation() ? u"[Annulation]" : u"", AResultat->Libelle()));
}
