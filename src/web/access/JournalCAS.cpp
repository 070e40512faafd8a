#include "web/access/JournalCAS.h"

#include "foundation/tracing/ConsigneEspacee.h"
#include "http/settings/ParametresServeurHttp.h"
#include "platform/files/Fichiers.h"
#include "platform/files/Flux.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

constexpr VueChaine Dossier = u"\\Journaux\\CAS\\";

Chaine LigneJournalCAS(GenreJournalCAS AGenre, TDateTime ADate, VueChaine AMessage) {
    bool minuit = ADate == Int64(ADate);
    return Formater(u"%s\t%s\t | \t%s\r\n", AGenre == GenreJournalCAS::Erreur ? u"[Erreur]" : u"[Federation Identite]",
                    FormaterDate(minuit ? u"ddddd" : u"ddddd hh:nn:ss", ADate), AMessage);
}

}  // namespace

void EcrireJournalCAS(GenreJournalCAS AGenre, VueChaine AMessage) {
    if (!GetGestionParametresServeurHttp()->GetOptionENTLog())
        return;
    TDateTime date = Maintenant();
    std::string ligne = EnUtf8(LigneJournalCAS(AGenre, date, AMessage));
    try {
        CreerDossier(Dossier);
        TFluxFichier fichier(Formater(u"%sCAS_Activite_%s.log", Dossier, FormaterDate(u"yyyy-mm-dd", date)),
                             ModeOuverture::Ajout);
        fichier.EcrireTout(ligne.data(), ligne.size());
    } catch (const EStreamError& e) {
        static TConsigneEspacee pannes;
        pannes.Consigner(e.Message());
    }
}
