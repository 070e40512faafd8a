/*
 * Decides what follows a false assertion, according to the library options: an exception, a stop
 * in the debugger, or a dialogue. The dialogue belongs to the main thread; a failure on another
 * thread is posted there and that thread goes on at once. DemanderSuite shows one at a time and
 * remembers the places to be ignored for as long as the process lives.
 */
#include "foundation/tracing/Assertions.h"

#include <unistd.h>

#include <csignal>
#include <fstream>
#include <set>

#include "foundation/messages/I_MessageSimple.h"
#include "foundation/objects/Finalement.h"
#include "platform/system/Boucle.h"
#include "platform/system/Processus.h"
#include "platform/text/Texte.h"
#include "serialisation/options/OptionsLibrairies.h"

TEXTE_TRADUISIBLE(Assertions, Lieu, u"%s (ligne %d)");
TEXTE_TRADUISIBLE(Assertions, Exception, u"%s (%s, ligne %d)");
TEXTE_TRADUISIBLE(Assertions, NonValide, u"Assertion non valide : %s");
TEXTE_TRADUISIBLE(Assertions, SansMessage, u"(Aucun message)");
TEXTE_TRADUISIBLE(Assertions, Arreter, u"Arrêter (INT3)");
TEXTE_TRADUISIBLE(Assertions, Continuer, u"Continuer");
TEXTE_TRADUISIBLE(Assertions, Ignorer, u"Tjs ignorer");
TEXTE_TRADUISIBLE(Assertions, Confirmation, u"Confirmation");
TEXTE_TRADUISIBLE(Assertions, Desactiver,
                  u"Etes vous certains de vouloir désactiver cette assertion ?\r\n\r\n%s\r\nLigne : %d");
TEXTE_TRADUISIBLE(Assertions, Revenir, u"%s\r\n\r\n(Cliquez sur \"Non\" pour revenir à l'écran précédent)");
TEXTE_TRADUISIBLE(Assertions, Impossible, u"Opération impossible");
TEXTE_TRADUISIBLE(
    Assertions, SansDebogueur,
    u"Aucun débugger n'a été détecté.\r\nVeuiller attacher un debugger au processus actuel.\r\n\r\n%s (%d)");

namespace {

// Linux gives the tracing process in the field TracerPid, 0 when there is none. Reading goes word
// by word, so "TracerPid: 4120" answers true; a file that can't be read answers false.
bool DebogueurAttache() {
    std::ifstream etat("/proc/self/status");
    for (std::string champ; etat >> champ;) {
        int processus;
        if (champ == "TracerPid:" && etat >> processus)
            return processus != 0;
    }
    return false;
}

enum class SuiteAssertion { Continuer, Arreter, Ignorer };

// The three buttons are renamed in order: Oui stops, Non continues, Annuler ignores from now on.
// The loop shows the first message again when a stop is asked for without a debugger, or when
// ignoring isn't confirmed.
SuiteAssertion AfficherAssertion(const Chaine& ATitre, const Chaine& AMessage, const Chaine& AConfirmation) {
    for (;;) {
        switch (AfficherMessageSimple({.Texte = AMessage,
                                       .Titre = ATitre,
                                       .Genre = GenreMessage::Erreur,
                                       .Boutons = BoutonsMessage::OuiNonAnnuler,
                                       .NomsBoutons = {RS_Arreter, RS_Continuer, RS_Ignorer},
                                       .SansEcran = ReponseMessage::Non})) {
            case ReponseMessage::Oui:
                if (DebogueurAttache())
                    return SuiteAssertion::Arreter;
                AfficherMessageSimple({.Texte = RS_SansDebogueur.Formater(DeUtf8(CheminProcessus()), getpid()),
                                       .Titre = RS_Impossible,
                                       .Genre = GenreMessage::Erreur});
                break;
            case ReponseMessage::Annuler:
                if (AfficherMessageSimple({.Texte = RS_Revenir.Formater(AConfirmation),
                                           .Titre = RS_Confirmation,
                                           .Boutons = BoutonsMessage::OuiNon}) == ReponseMessage::Oui)
                    return SuiteAssertion::Ignorer;
                break;
            default:
                return SuiteAssertion::Continuer;
        }
    }
}

// The program goes on meanwhile, so the same fault may come again before the first is answered. What confirms that one is to be
// ignored from now on says where it stands.
void DemanderSuite(const Chaine& ATitre, const Chaine& AMessage, const Chaine& AConfirmation) {
    // Neither variable needs a lock, as they are used only past the test for the main thread
    // below. The set is keyed by the confirmation text, which holds file name and line: two
    // messages from the same line count as one.
    static std::set<Chaine>& ignorees = *new std::set<Chaine>;
    static bool affichee = false;
    // The lambda copies the texts, because the caller may be gone by the time the loop runs it.
    if (!EstFilPrincipal())
        return TBoucle::Principale().Poster([=] { DemanderSuite(ATitre, AMessage, AConfirmation); });
    // A failure that comes while the dialogue is open is dropped, not queued.
    if (affichee || ignorees.contains(AConfirmation))
        return;
    affichee = true;
    // Resets the flag even when the dialogue raises; otherwise no later assertion would be shown.
    Finalement fermee([] { affichee = false; });
    SuiteAssertion suite = AfficherAssertion(ATitre, AMessage, AConfirmation);
    if (suite == SuiteAssertion::Arreter)
        std::raise(SIGTRAP);
    else if (suite == SuiteAssertion::Ignorer)
        ignorees.insert(AConfirmation);
}

}  // namespace

void SignalerAssertionFausse(VueChaine AMessage, const std::source_location& ALieu) {
    std::string_view fichier = ALieu.file_name();
    // Keeps what follows the last slash: in "src/a/B.cpp" it is at 5, so 6 characters go. Without
    // a slash rfind gives npos, and npos + 1 wraps to 0, which keeps the whole name.
    fichier.remove_prefix(fichier.rfind('/') + 1);

    switch (OptionsLibrairies.assertions.asm_int_3) {
        case cAssertStd:
            throw EAssertionFailed(RS_Exception.Formater(AMessage, DeUtf8(fichier), ALieu.line()));
        case cAssertAsmInt3:
            // Without a debugger to catch it, SIGTRAP would by default end the process.
            if (DebogueurAttache())
                std::raise(SIGTRAP);
            return;
        case cAssertDialogue:
            // The title depends on the message. The default one is its own title; a blank one puts
            // the place in the title and "(Aucun message)" in the text; any other follows
            // "Assertion non valide : ".
            bool sansMessage = SansBlancs(AMessage).empty();
            Chaine lieu = RS_Lieu.Formater(DeUtf8(fichier), ALieu.line());
            Chaine message = sansMessage ? RS_SansMessage : Chaine(AMessage);
            DemanderSuite(AMessage == EchecAssertion ? message : RS_NonValide.Formater(sansMessage ? lieu : message),
                          lieu + u"\r\n\r\n" + message, RS_Desactiver.Formater(DeUtf8(fichier), ALieu.line()));
    }
}
