#include "platform/files/Fichiers.h"

#include <gtest/gtest.h>
#include <sys/stat.h>

#include "Dossier.h"
#include "platform/Erreurs.h"
#include "platform/files/Flux.h"
#include "platform/text/Texte.h"

namespace {

TEST(Fichiers, LesCheminsIgnorentLaCasseEtRestentDansLeDossier) {
    DossierDEssai dossier;
    RemplacerFichier(u"\\Journaux\\Été.txt", OctetsDe("un"));
    EXPECT_TRUE(FichierExiste(u"journaux/ÉTÉ.TXT"));
    EXPECT_TRUE(DossierExiste(u"\\JOURNAUX\\"));
    EXPECT_EQ(CheminNatif(u"\\journaux\\..\\journaux\\.\\neuf.txt"), DossierProgramme() + "Journaux/neuf.txt");
    // A link is followed by its name only: what stands above its target isn't reached through it.
    std::filesystem::create_directory_symlink("/usr/share", DossierProgramme() + "Lien");
    EXPECT_TRUE(DossierExiste(u"lien\\doc"));
    EXPECT_EQ(CheminNatif(u"lien\\..\\journaux"), DossierProgramme() + "Journaux");
    for (VueChaine dehors : {u"..\\x", u"\\a\\..\\..\\x", u"C:\\x", u"a\\x:flux", u"lien\\..\\..\\x"})
        EXPECT_THROW(CheminNatif(dehors), EFOpenError);
}

TEST(Fichiers, RemplacerPuisMettreDeCote) {
    DossierDEssai dossier;
    EXPECT_EQ(LireFichier(u"x.xcfg"), std::nullopt);
    RemplacerFichier(u"x.xcfg", OctetsDe("ancien"));
    RemplacerFichier(u"X.XCFG", OctetsDe("neuf"), Lecteurs::Proprietaire);
    EXPECT_EQ(LireFichier(u"x.xcfg"), Octets({'n', 'e', 'u', 'f'}));
    struct stat infos;
    ASSERT_EQ(stat((DossierProgramme() + "x.xcfg").c_str(), &infos), 0);
    EXPECT_EQ(infos.st_mode & 0777, 0600u);

    Chaine cote = MettreDeCote(u"x.xcfg");
    EXPECT_FALSE(FichierExiste(u"x.xcfg"));
    EXPECT_TRUE(FichierExiste(cote));
}

TEST(Fichiers, RemplacerGardeLesDroitsEtLeLien) {
    namespace fs = std::filesystem;
    DossierDEssai dossier;
    fs::path fichier = DossierProgramme() + "x.xcfg", lien = DossierProgramme() + "lien.xcfg";
    RemplacerFichier(u"x.xcfg", OctetsDe("ancien"));
    fs::permissions(fichier, fs::perms(0640));
    fs::create_symlink("x.xcfg", lien);
    RemplacerFichier(u"lien.xcfg", OctetsDe("neuf"));
    EXPECT_TRUE(fs::is_symlink(lien));
    EXPECT_EQ(LireFichier(u"x.xcfg"), Octets({'n', 'e', 'u', 'f'}));
    EXPECT_EQ(fs::status(fichier).permissions(), fs::perms(0640));

    fs::create_directory(DossierProgramme() + "plein");
    EXPECT_THROW(RemplacerFichier(u"plein", OctetsDe("x")), EWriteError);
    EXPECT_EQ(std::distance(fs::directory_iterator(DossierProgramme()), {}), 3);  // nothing is left behind
}

// Whoever took it for missing would begin anew, and lose it.
TEST(Fichiers, CeQueLeDisquePasEncoreMonteContientNeManquePas) {
    namespace fs = std::filesystem;
    DossierDEssai dossier;
    const fs::path disque = DossierProgramme() + "disque", lien = DossierProgramme() + "lien.xcfg";
    fs::create_symlink("disque/x.xcfg", lien);
    fs::create_directory_symlink(disque, DossierProgramme() + "Donnees");
    for (VueChaine fichier : {u"lien.xcfg", u"Donnees\\x.xcfg", u"Donnees\\Bases\\x.xcfg"}) {
        EXPECT_THROW(ExigerAbsence(fichier), EFOpenError);
        EXPECT_THROW(RemplacerFichier(fichier, OctetsDe("neuf")), EFOpenError);
    }
    fs::create_directory(disque);
    ExigerAbsence(u"Donnees\\Bases\\x.xcfg");
    RemplacerFichier(u"Donnees\\x.xcfg", OctetsDe("ancien"));
    RemplacerFichier(u"lien.xcfg", OctetsDe("neuf"));
    EXPECT_TRUE(fs::is_symlink(lien));
    EXPECT_EQ(LireFichier(u"Donnees\\x.xcfg"), Octets({'n', 'e', 'u', 'f'}));
}

TEST(Flux, UnFichierSeLitOuIlSEcrit) {
    DossierDEssai dossier;
    TFluxFichier flux(u"f", ModeOuverture::Creation);
    flux.EcrireTout("abcdef", 6);
    flux.DefinirPosition(2);
    TFluxMemoire memoire;
    EXPECT_EQ(memoire.Copier(flux), 4);
    memoire.DefinirPosition(3);
    memoire.EcrireTout("XY", 2);
    EXPECT_EQ(memoire.Contenu(), Octets({'c', 'd', 'e', 'X', 'Y'}));
    Byte rien;
    EXPECT_THROW(memoire.LireTout(&rien, 1), EReadError);
    EXPECT_THROW(TFluxFichier(u"absent", ModeOuverture::Lecture), EFOpenError);
}

TEST(Fichiers, UnCheminVenuDAilleursResteDansSonDossier) {
    constexpr VueChaine Photos = u"\\wwwroot\\Photos\\";
    EXPECT_EQ(CheminDansDossier(Photos, u"a/../b\\.\\c.jpg"), u"\\wwwroot\\Photos\\b\\c.jpg");
    EXPECT_EQ(CheminDansDossier(u"\\wwwroot", u"\\c.jpg"), u"\\wwwroot\\c.jpg");
    for (VueChaine refuse :
         {VueChaine(u"..\\..\\sylvaro.xcfg"), {u"a/../../Photos2/c"}, {u"C:\\c"}, {u""}, {u"a\\.."}, {u"a\0b", 3}})
        EXPECT_EQ(CheminDansDossier(Photos, refuse), u"") << EnUtf8(refuse);
    EXPECT_EQ(CheminDansDossier(u"", u"sylvaro.xcfg"), u"");
}

}  // namespace
