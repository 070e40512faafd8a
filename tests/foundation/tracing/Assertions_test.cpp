/*
 * Follows a failed assertion through the global options: by default it raises an exception, and in
 * dialogue mode it goes to a message handler found through the extension dictionary. The tests
 * register handlers that record the texts and give scripted answers. Options and dictionary are
 * shared by the whole program, so each test puts the options back and removes its extension before
 * its locals disappear.
 */
#include "foundation/tracing/Assertions.h"

#include <gmock/gmock.h>

#include "foundation/messages/GestionMessageSimpleSansEcran.h"
#include "foundation/messages/PileGestionMessageSimple.h"
#include "platform/text/Texte.h"
#include "serialisation/options/OptionsLibrairies.h"

namespace {

TEST(Assertions, LesOptionsDisentCeQuiSuit) {
    Affirmer(true, u"Jamais dit");
    try {
        Affirmer(false, u"Numéro absent");
        ADD_FAILURE() << "nothing was raised";
    } catch (const EAssertionFailed& e) {
        // The line number is matched by a pattern, so moving code in this file does not break the
        // test.
        EXPECT_THAT(EnUtf8(e.Message()),
                    testing::MatchesRegex("Numéro absent \\(Assertions_test.cpp, ligne [0-9]+\\)"));
    }

    TableauChaine journal;
    TSingletonDictionnaireExtensions::Objet().AjouterExtension(
        IPileGestionMessageSimple::Id,
        Ref<IPileGestionMessageSimple>(Creer<TPileGestionMessageSimple>(Creer<TGestionMessageSimpleSansEcran>(
            [&](GenreMessage, const Chaine& ALigne) { journal.push_back(ALigne); }))));
    // With no debugger this mode drops the failure, so the four failing calls below leave three
    // entries in the journal.
    OptionsLibrairies.assertions.asm_int_3 = cAssertAsmInt3;
    Affirmer(false, u"Ignorée sans débogueur");
    OptionsLibrairies.assertions.asm_int_3 = cAssertDialogue;
    Affirmer(false, u"Numéro absent");
    // A blank message is reported as no message, while the call without the argument gets a
    // wording of its own.
    Affirmer(false, u" ");
    Affirmer(false);
    OptionsLibrairies = {};
    TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IPileGestionMessageSimple::Id);

    const char* const attendues[] = {
        "Assertion non valide : Numéro absent : Assertions_test.cpp \\(ligne [0-9]+\\)\r\n\r\nNuméro absent \\(réponse "
        "sans écran : non\\)",
        "Assertion non valide : Assertions_test.cpp \\(ligne [0-9]+\\) : .*\r\n\r\n\\(Aucun message\\) .*",
        "Echec de l'assertion : Assertions_test.cpp \\(ligne [0-9]+\\)\r\n\r\nEchec de l'assertion .*",
    };
    // Stops the test on a mismatch, since the loop indexes the expected patterns by the size of
    // the journal.
    ASSERT_EQ(journal.size(), std::size(attendues));
    for (std::size_t i = 0; i < journal.size(); ++i)
        EXPECT_THAT(EnUtf8(journal[i]), testing::MatchesRegex(attendues[i]));
}

// "Tjs ignorer", a change of mind, then for good.
TEST(Assertions, UneAssertionPeutEtreDesactivee) {
    struct Reponses : Implemente<TObjetInterfacable, IGestionMessageSimple> {
        ReponseMessage AfficherMessage(const TypeMessageSimple& AMessage) override {
            Textes.push_back(EnUtf8(AMessage.Texte));
            // The text is stored first, so the sizes seen are 1 to 4: Annuler, Non, Annuler, Oui.
            // Odd ones answer the assertion, even ones the request to confirm turning it off.
            return Textes.size() % 2 ? ReponseMessage::Annuler
                                     : (Textes.size() == 2 ? ReponseMessage::Non : ReponseMessage::Oui);
        }
        void AfficherMessageNonBloquant(const Chaine&, const Chaine&, Cardinal) override {}
        std::vector<std::string> Textes;
    };
    Ref<Reponses> reponses = Creer<Reponses>();
    TSingletonDictionnaireExtensions::Objet().AjouterExtension(
        IPileGestionMessageSimple::Id,
        Ref<IPileGestionMessageSimple>(Creer<TPileGestionMessageSimple>(Ref<IGestionMessageSimple>(reponses))));
    OptionsLibrairies.assertions.asm_int_3 = cAssertDialogue;
    // The loop keeps both failures on one source line, so the second pass meets the same
    // assertion. It is still active because the first confirmation was answered Non.
    for (int fois = 0; fois < 2; ++fois)
        Affirmer(false, u"Numéro absent");
    OptionsLibrairies = {};
    TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IPileGestionMessageSimple::Id);

    ASSERT_EQ(reponses->Textes.size(), 4u);
    EXPECT_THAT(reponses->Textes[3],
                testing::MatchesRegex("Etes vous certains de vouloir désactiver cette assertion \\?\r\n\r\n"
                                      "Assertions_test.cpp\r\nLigne : [0-9]+\r\n\r\n\\(Cliquez.*"));
}

}  // namespace
