#include "http/journals/LogHttpCommun.h"

#include "http/core/request/FiltreFailleXSS.h"
#include "http/core/response/ReponseHttp.h"
#include "http/core/server/OvConnexionHttp.h"
#include "http/journals/PageJournalHttp.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

constexpr VueChaine SansInformations = u"\"\", \"\", \"\", \"\"";
constexpr VueChaine Refuse = u"?";
constexpr Cardinal AttenteMs = 20;
constexpr std::size_t AttenteMaximale = 4096;  // larger buffers cost more than they save

}  // namespace

TLogHttpCommun::TLogHttpCommun(Chaine ANom, Chaine ACheminBase, bool AActif, Integer ATailleMaximaleMo,
                               bool AAdministrable, TBoucle& ABoucle)
    : Implemente<TJournalHttpHtml, IJournalHttp>(std::move(ANom), std::move(ACheminBase), AActif, ATailleMaximaleMo,
                                                 AAdministrable, ComposerPageJournal(true) + u"<SCRIPT>",
                                                 u"</SCRIPT>\r\n</BODY>\r\n</HTML>"),
      FMinuterie(ABoucle, [this] { EcrireLignes(); }) {}

void TLogHttpCommun::AvantDestruction() {
    EcrireLignes();
    Implemente<TJournalHttpHtml, IJournalHttp>::AvantDestruction();
}

void TLogHttpCommun::EcrireLignes() {
    if (!FLignes.empty())
        Ecrire(FLignes);
    FLignes.clear();
}

// What a client chooses can neither end the string in which it stands nor the script.
void TLogHttpCommun::EnregistrerEvenement(const TEvenementHttp& AEvenement) {
    using Filtre = TFiltreFailleXSS;
    const auto& envoi = static_cast<const TEnvoiReponseHttp&>(AEvenement);
    const TOvConnexionHttp& connexion = envoi.FConnexion;
    // The filter doubles slashes as backslashes, but would leave a client's backslash alone.
    Chaine chemin(DebutPourLog(connexion.Chemin()));
    std::replace(chemin.begin(), chemin.end(), u'\\', u'/');
    const Chaine& informations = connexion.InformationsLog();

    if (FLignes.empty())
        FMinuterie.Demarrer(AttenteMs);
    else
        FLignes += u"\r\n";
    FLignes.append(u"AjouterEvenement (\"").append(FormaterDate(u"hh:nn:ss", Maintenant()));
    FLignes.append(u"\", \"").append(connexion.AdressePair().ToString());
    FLignes.append(u" (#").append(CardinalEnTexte(connexion.Numero()));
    FLignes.append(u")\", \"")
        .append(Filtre::AutoriserAlphabetique(DebutPourLog(DeAscii(connexion.Methode())), Refuse));
    FLignes.append(u"\", \"").append(Filtre::FiltrerURIPourLog(chemin, Refuse));
    FLignes.append(u"\", \"").append(EntierEnTexte(envoi.FReponse.Statut));
    FLignes.append(u"\", ").append(informations.empty() ? SansInformations
                                                        : Filtre::FiltrerSuiviConnexionPourLog(informations, Refuse));
    FLignes.append(u", \"").append(
        Filtre::FiltrerXForwardedForPourLog(DebutPourLog(DeAscii(connexion.XForwardedFor())), Refuse));
    FLignes.append(u"\");");
    if (FLignes.size() > AttenteMaximale)
        EcrireLignes();
}
