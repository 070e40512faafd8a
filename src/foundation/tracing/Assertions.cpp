#include "foundation/tracing/Assertions.h"

#include <csignal>
#include <fstream>

#include "foundation/messages/I_MessageSimple.h"
#include "platform/text/Texte.h"
#include "serialisation/options/OptionsLibrairies.h"

TEXTE_TRADUISIBLE(Assertions, Lieu, u"%s (ligne %d)");
TEXTE_TRADUISIBLE(Assertions, Exception, u"%s (%s, ligne %d)");
TEXTE_TRADUISIBLE(Assertions, NonValide, u"Assertion non valide : %s");
TEXTE_TRADUISIBLE(Assertions, SansMessage, u"(Aucun message)");

namespace {

bool DebogueurAttache() {
    std::ifstream etat("/proc/self/status");
    for (std::string champ; etat >> champ;) {
        int processus;
        if (champ == "TracerPid:" && etat >> processus)
            return processus != 0;
    }
    return false;
}

}  // namespace

void SignalerAssertionFausse(VueChaine AMessage, const std::source_location& ALieu) {
    std::string_view fichier = ALieu.file_name();
    fichier.remove_prefix(fichier.rfind('/') + 1);

    switch (OptionsLibrairies.assertions.asm_int_3) {
        case cAssertStd:
            throw EAssertionFailed(RS_Exception.Formater(AMessage, DeUtf8(fichier), ALieu.line()));
        case cAssertAsmInt3:
            if (DebogueurAttache())
                std::raise(SIGTRAP);
            return;
        case cAssertDialogue:
            bool sansMessage = SansBlancs(AMessage).empty();
            Chaine lieu = RS_Lieu.Formater(DeUtf8(fichier), ALieu.line());
            Chaine message = sansMessage ? RS_SansMessage : Chaine(AMessage);
            AfficherAssertion(
                AMessage == EchecAssertion ? message : RS_NonValide.Formater(sansMessage ? lieu : message),
                lieu + u"\r\n\r\n" + message);
    }
}
