// Sends to the gateway of passerelle_test.py, which reads what arrives.
#include <gtest/gtest.h>

#include <cstdlib>

#include "messaging/sms/GestionnaireSMS.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

// Runs only when its caller has set PASSERELLE, the port; BROUILLAGE, the scrambling parameters in
// hexadecimal, and STATUTS, the expected outcome, must come with it.
TEST(PasserelleSms, Envoie) {
    if (!std::getenv("PASSERELLE"))
        GTEST_SKIP() << "run by passerelle_test.py";
    TypeReglagesSMS reglages;
    reglages.Options.ModeTest = true;
    reglages.Options.NomServeurTest = u"localhost";
    reglages.Options.PortServeurTest = std::atoi(std::getenv("PASSERELLE"));
    reglages.Editeur.BrouillageSMS = DeAscii(std::getenv("BROUILLAGE"));

    TypeTabSMS sms;
    // Enough for three batches of at most a hundred. Rank 250 gets the number 0600000250.
    for (int rang = 1; rang <= 250; ++rang)
        sms.push_back({.ID = Formater(u"sms%d", rang),
                       .Telephone = Formater(u"06%.8d", rang),
                       .MessageSMS = Formater(u"Cœur à 3 € <n°%d> & « fin »", rang)});
    TGestionnaireSMS(reglages).EnvoyerSMS({.Produit = u"Sylvaro", .Version = 10}, sms);

    std::string statuts;  // as "100x-1 150x100"
    for (auto debut = sms.begin(); debut != sms.end();) {
        // Finds the end of the run of equal statuses that starts at debut; the next run starts
        // there, so the loop always moves on.
        auto fin = std::find_if(debut, sms.end(),
                                [&](const TypeSMS& AAutre) { return AAutre.CodeStatut != debut->CodeStatut; });
        statuts += std::to_string(fin - debut) + "x" + std::to_string(debut->CodeStatut) + " ";
        debut = fin;
    }
    // Each run adds a space after itself, so the expected text must end with one too.
    EXPECT_EQ(statuts, std::getenv("STATUTS"));
}
