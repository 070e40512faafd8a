/*
 * Gathers results into one error, turns exceptions into results, and writes both to the event
 * journal. A null result means success throughout, so callers can pass on what they got without
 * testing it first.
 */
#include "netbase/engine/ErreursNetBase.h"

#include "foundation/tracing/I_JournalEvenements.h"

TEXTE_TRADUISIBLE(ErreursNetBase, AutresErreurs, u"… et %d autres");
TEXTE_TRADUISIBLE(ErreursNetBase, BaseTropGrande, u"Une base de 2 Gio ou plus ne peut pas être traitée");

namespace {

// Limits the detail of one journal entry: of 250 results, 100 are listed and a last line counts
// the other 150.
constexpr std::size_t NombreLignesMax = 100;

}  // namespace

void AjouterResultatAErreur(const Ref<IResultat>& AResultat, Ref<IResultat>& AErreur, VueChaine ATitre) {
    if (!AResultat)
        return;
    // The error is created at the first real result, so it stays null when all went well. The
    // title of later calls is ignored once it exists.
    if (!AErreur)
        AErreur = Creer<TErreur>(Chaine(ATitre));
    AErreur->AjouterResultat(AResultat);
}

// Rethrows the exception being handled in order to sort it by type. Call it only from a catch
// block: with no exception in progress, the bare throw ends the program.
Ref<IResultat> ResultatExceptionCourante() {
    try {
        throw;
    } catch (const EExceptionNet& e) {
        // A network exception may already carry a structured result, which is kept whole;
        // otherwise only its message is left to wrap.
        if (e.GetResultat())
            return e.GetResultat();
        return Creer<TErreur>(MessageExceptionCourante());
    } catch (...) {
        return Creer<TErreur>(MessageExceptionCourante());
    }
}

Ref<IResultat> ErreurBaseTropGrande() {
    return CreerErreur(RS_BaseTropGrande);
}

void JournaliserErreurBase(const Ref<IResultat>& AErreur) {
    if (!AErreur)
        return;
    std::vector<Ref<IResultat>> resultats = AErreur->GetTousLesResultats();
    std::size_t nombre = std::min(resultats.size(), NombreLignesMax);
    Chaine detail;
    for (std::size_t i = 0; i < nombre; ++i)
        detail += (i ? u"\r\n" : u"") + resultats[i]->Libelle();
    if (nombre < resultats.size())
        detail += u"\r\n" + RS_AutresErreurs.Formater(resultats.size() - nombre);
    JournaliserAnomalieBase(AErreur->Libelle(), detail);
}

// Nothing thrown by the action gets out, whatever its type: it is journalled under the title, and
// false tells the caller.
bool EssayerOuJournaliser(VueChaine ATitre, const std::function<void()>& AAction) {
    try {
        AAction();
        return true;
    } catch (...) {
        JournaliserAnomalieBase(ATitre, MessageExceptionCourante());
        return false;
    }
}

void JournaliserAnomalieBase(VueChaine AInfos, VueChaine ADetail) {
    // Without a journal the message goes to Consigner instead, with the detail on a second line if
    // there is one.
    if (Ref<IJournauxEvenements> journaux = GetJournauxEvenements())
        journaux->Ecrire(u"Base", RS_PrioriteAnomalie.Texte(), AInfos, ADetail, 1);
    else
        Consigner(ADetail.empty() ? Chaine(AInfos) : Formater(u"%s\n%s", AInfos, ADetail));
}
