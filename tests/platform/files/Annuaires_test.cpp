#include <gtest/gtest.h>

#include <fstream>

#include "Dossier.h"
#include "platform/text/Texte.h"

namespace {

namespace fs = std::filesystem;

// Other programs change folders whose names have been read already.
TEST(Annuaires, LesChangementsSeVoientAussitot) {
    DossierDEssai dossier;
    const std::string racine = DossierProgramme();
    auto existe = [](VueChaine ANom) { return FichierExiste(Chaine(u"\\Www\\") + Chaine(ANom)); };
    fs::create_directory(racine + "www");
    for (int tour = 0; tour < 3; ++tour) {
        EXPECT_FALSE(existe(u"été.PNG"));
        std::ofstream(racine + "www/Été.png");
        EXPECT_TRUE(existe(u"été.PNG"));
        std::ofstream(racine + "www/ÉTÉ.png");
        fs::remove(racine + "www/Été.png");
        EXPECT_TRUE(existe(u"été.PNG"));
        fs::rename(racine + "www/ÉTÉ.png", racine + "www/Hiver.png");
        EXPECT_FALSE(existe(u"été.PNG"));
        EXPECT_TRUE(existe(u"hiver.PNG"));

        // Another folder takes the place of this one.
        fs::rename(racine + "www", racine + "ancien" + std::to_string(tour));
        EXPECT_FALSE(existe(u"hiver.PNG"));
        fs::create_directory(racine + "www");
        EXPECT_FALSE(existe(u"hiver.PNG"));
    }
    // More than the system keeps in mind.
    for (int i = 0; i < 10'000; ++i) {
        fs::rename(racine + "ancien0/Hiver.png", racine + "ancien0/Neige.png");
        fs::rename(racine + "ancien0/Neige.png", racine + "ancien0/Hiver.png");
    }
    std::ofstream(racine + "ancien0/Pluie.png");
    EXPECT_TRUE(FichierExiste(u"\\ancien0\\pluie.png"));
}

}  // namespace
