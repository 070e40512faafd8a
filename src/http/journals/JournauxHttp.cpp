#include "http/journals/JournauxHttp.h"

#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

TEXTE_TRADUISIBLE(JournauxHttp, TraceActivee, u"Trace activée");
TEXTE_TRADUISIBLE(JournauxHttp, TraceDesactivee, u"Trace désactivée");

Chaine TJournalHttpCommun::GetNomFichierCourant() const {
    return GetCheminFichier(FormaterDate(u"yyyy-mm-dd", Maintenant()));
}

TJournalHttpPeriodiqueSimple::TJournalHttpPeriodiqueSimple(Chaine ANom, Chaine ACheminBase, bool AActif,
                                                           Integer ATailleMaximaleMo, bool AAdministrable,
                                                           bool ATracerActivation)
    : TJournalHttpCommun(std::move(ANom), std::move(ACheminBase), AActif, ATailleMaximaleMo, AAdministrable),
      FTracerActivation(ATracerActivation) {}

void TJournalHttpPeriodiqueSimple::SetActif(bool AActif) {
    bool change = GetActif() != AActif;
    TJournalHttpCommun::SetActif(AActif);
    if (FTracerActivation && change)
        Ecrire(AActif ? RS_TraceActivee.Texte() : RS_TraceDesactivee.Texte());
}

void TJournalHttpPeriodiqueSimple::EcrireEntree(TFormateurTexte& AFormateur, VueChaine ATexte) {
    AFormateur.WriteString(FormaterDate(u"dd/mm/yyyy hh:nn:ss:zzz", Maintenant()).append(u" : ").append(ATexte));
}

// The end begins with a line break. So the file's last one, which the formatter writes, ends the entry once the rest of
// the end has been stepped over.
TJournalHttpHtml::TJournalHttpHtml(Chaine ANom, Chaine ACheminBase, bool AActif, Integer ATailleMaximaleMo,
                                   bool AAdministrable, VueChaine AEnteteHtml, VueChaine APiedHtml)
    : TJournalHttpCommun(std::move(ANom), std::move(ACheminBase), AActif, ATailleMaximaleMo, AAdministrable),
      FEntete(Chaine(AEnteteHtml) + u"\r\n"),
      FPied(u"\r\n" + Chaine(APiedHtml)),
      FFin(EnUtf8(Chaine(APiedHtml) + u"\r\n")) {}

void TJournalHttpHtml::EcrireEntree(TFormateurTexte& AFormateur, VueChaine ATexte) {
    TFlux& flux = AFormateur.GetStream();
    Int64 debut = flux.Position() - Int64(FFin.size());
    std::string fin(FFin.size(), '\0');
    flux.DefinirPosition(debut);
    // The last entry was cut short.
    if (debut < 0 || flux.Lire(fin.data(), fin.size()) < fin.size() || fin != FFin)
        debut = flux.Taille();
    flux.DefinirPosition(debut);
    try {
        AFormateur.WriteString(Chaine(ATexte) + FPied);
    } catch (...) {
        // The disk is full, but the end still has the place that it had: the administrator can open the page.
        flux.DefinirPosition(debut);
        bool entiere = debut && flux.Ecrire(FFin.data(), FFin.size()) == FFin.size();
        flux.DefinirTaille(entiere ? flux.Position() : debut);
        throw;
    }
}
