#include "platform/Fichiers.h"

#include <gtest/gtest.h>
#include <sys/stat.h>

#include "Dossier.h"
#include "platform/Erreurs.h"
#include "platform/Flux.h"
#include "platform/Texte.h"

namespace {

TEST(Fichiers, LesCheminsIgnorentLaCasseEtRestentDansLeDossier) {
    DossierDEssai dossier;
    RemplacerFichier(u"\\Journaux\\Été.txt", OctetsDe("un"));
    EXPECT_TRUE(FichierExiste(u"journaux/ÉTÉ.TXT"));
    EXPECT_TRUE(DossierExiste(u"\\JOURNAUX\\"));
    EXPECT_EQ(CheminNatif(u"\\journaux\\..\\journaux\\.\\neuf.txt"), DossierProgramme() + "Journaux/neuf.txt");
    for (VueChaine dehors : {u"..\\x", u"\\a\\..\\..\\x", u"C:\\x", u"a\\x:flux"})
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

}  // namespace
