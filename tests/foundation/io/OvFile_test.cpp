#include "foundation/io/OvFile.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "Dossier.h"
#include "foundation/io/OvDirectory.h"
#include "foundation/io/OvPath.h"
#include "foundation/messages/ProgressionMuette.h"
#include "foundation/values/OvFactoryGUID.h"
#include "platform/Erreurs.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

namespace {

void Ecrire(VueChaine AChemin, std::string_view ATexte = "x") {
    RemplacerFichier(AChemin, OctetsDe(ATexte));
}

TEST(OvPath, Joindre) {
    EXPECT_EQ(TPath::Make(u"a", u"b"), u"a\\b");
    EXPECT_EQ(TPath::Make(u"a\\", u"b"), u"a\\b");
    EXPECT_EQ(TPath::Make(u"", u"b"), u"b");
    EXPECT_EQ(TPath::Make(u"a", u"C:\\b", true), u"C:\\b");
    EXPECT_EQ(TPath::Make(u"a", u"\\\\serveur\\b"), u"\\\\serveur\\b");
    EXPECT_EQ(TPath::Make(u"a", u"..\\b/.\\c\\", true), u"\\b\\c\\");
    EXPECT_EQ(TPath::Make(u"a", u"..\\..\\c", true), u"\\..\\c");  // which no file function accepts
}

TEST(OvPath, Correspondance) {
    struct {
        VueChaine Chemin1, Chemin2;
        bool Resultat;
    } cas[] = {
        {u"a\\b\\*.txt", u"a\\b\\x.TXT", true},
        {u"a\\*.txt", u"b\\x.txt", false},
        {u"a\\x.txt", u"X.txt", true},
        {u"x.txt", u"x.txt.bak", false},
        {u"x?.txt", u"xy.txt", true},
        {u"x?.txt", u"x.txt", false},
        {u"ab", u"a*b", true},
        {u"ac", u"a*b", false},
        {u"aXbYab", u"a*b*ab", true},
        {u"*", u"", true},
    };
    for (auto& c : cas)
        EXPECT_EQ(TPath::Correspondent(c.Chemin1, c.Chemin2), c.Resultat)
            << EnUtf8(c.Chemin1) << " " << EnUtf8(c.Chemin2);
}

TEST(OvPath, VariablesDEnvironnement) {
    setenv("SYLVARO_ESSAI", "été", 1);
    EXPECT_EQ(TPath::SubstituerVariablesDEnvironnement(u"100%\\%SYLVARO_ESSAI%\\%ABSENTE%\\%"),
              u"100%\\été\\%ABSENTE%\\%");
}

TEST(OvFile, QuestionsSurUnFichier) {
    DossierDEssai dossier;
    Ecrire(u"\\d\\Été.txt", "abc");
    EXPECT_TRUE(TFile::Exists(u"d\\été.TXT"));
    EXPECT_FALSE(TFile::Exists(u"d"));
    EXPECT_FALSE(TFile::Exists(u"..\\..\\etc\\passwd"));
    EXPECT_EQ(TFile::GetSize(u"d\\été.txt"), 3);
    EXPECT_EQ(TFile::GetSize(u"absent"), 0);
    EXPECT_NEAR(TFile::LastWriteTime(u"d\\été.txt"), Maintenant(), EncoderHeure(0, 1));
    EXPECT_NEAR(TFile::CreationTime(u"d\\été.txt"), Maintenant(), EncoderHeure(0, 1));
    EXPECT_EQ(TFile::ExactFileCase(u"d\\ÉTÉ.txt"), u"\\d\\Été.txt");
    EXPECT_EQ(TFile::ExactFileCase(u"d\\"), u"");
    EXPECT_EQ(TFile::ReplaceIllegalChars(u"a:b?c+", u'_', u"+"), u"a_b_c_");

    Ecrire(u"autre", "abd");
    EXPECT_FALSE(TFile::SameFile(u"autre", u"d\\été.txt"));
    Ecrire(u"autre", "abc");
    EXPECT_TRUE(TFile::SameFile(u"autre", u"d\\été.txt"));
    EXPECT_THROW(TFile::SameFile(u"autre", u"absent"), EFOpenError);
}

TEST(OvFile, FichiersTemporaires) {
    DossierDEssai dossier;
    Chaine cree = TFile::NomFichierTemporaire(u"", u"prefixe"), nomme = TFile::NomFichierTemporaire(u"", u"p", u".xml");
    EXPECT_TRUE(cree.starts_with(u"\\Temp\\pre") && cree.ends_with(u".tmp")) << EnUtf8(cree);
    EXPECT_TRUE(TFile::Exists(cree));
    EXPECT_TRUE(nomme.ends_with(u".xml"));
    EXPECT_FALSE(TFile::Exists(nomme));
    EXPECT_TRUE(TFile::DroitReelDEcrireDansRepertoire(u"\\Temp"));
    EXPECT_FALSE(TFile::DroitReelDEcrireDansRepertoire(u"\\absent"));
    EXPECT_EQ(TDirectory::FilesCount(u"\\Temp"), 1);
}

struct TProgression : TProgressionMuette {
    void Progresser(Integer APas) override { Total += APas; }

    Integer Total = 0;
};

TEST(OvDirectory, Copier) {
    DossierDEssai dossier;
    Ecrire(u"s\\a.txt", "neuf");
    Ecrire(u"s\\sous.txt\\b.txt");
    Ecrire(u"s\\sous\\c.txt");
    Ecrire(u"s\\.cache\\d.txt");
    TDirectory::CreateDirectory(u"s\\vide");
    Ecrire(u"d\\a.txt", "ancien");
    Ref<TProgression> progression = Creer<TProgression>();
    EXPECT_TRUE(TDirectory::CopyDirectory(u"s", u"d", false, progression));
    EXPECT_EQ(progression->Total, 3);
    EXPECT_EQ(TFile::GetSize(u"d\\a.txt"), 6);
    EXPECT_EQ(TDirectory::GetDirectories(u"d"), TableauChaine({u"sous", u"sous.txt"}));
    EXPECT_EQ(TDirectory::GetFiles(u"d", u"*.TXT", false), TableauChaine({u"a.txt", u"sous.txt"}));
    EXPECT_EQ(TDirectory::AllFilesCount(u"d", u"*.txt", true), 2);
    EXPECT_EQ(TDirectory::AllFilesCount(u"d", u"*.*", true), 3);
    EXPECT_TRUE(TDirectory::CopyDirectory(u"s", u"d", true));
    EXPECT_TRUE(TDirectory::Exists(u"d\\vide"));
    EXPECT_FALSE(TDirectory::CopyDirectory(u"s", u"d\\a.txt", false));
}

TEST(OvDirectory, SupprimerNeSuitPasLesLiens) {
    DossierDEssai dossier;
    Ecrire(u"garde\\a.txt");
    Ecrire(u"d\\sous\\b.txt");
    Ecrire(u"d\\c.tmp");
    std::filesystem::create_directory_symlink(DossierProgramme() + "garde", DossierProgramme() + "d/lien");
    EXPECT_TRUE(TDirectory::SetReadOnly(u"d", true));
    EXPECT_EQ(std::filesystem::status(DossierProgramme() + "d/sous/b.txt").permissions(), std::filesystem::perms(0444));
    EXPECT_EQ(std::filesystem::status(DossierProgramme() + "garde/a.txt").permissions(), std::filesystem::perms(0644));

    EXPECT_TRUE(TDirectory::DeleteContent(u"d", u"*.tmp"));
    EXPECT_EQ(TDirectory::GetDirectories(u"d"), TableauChaine({u"lien", u"sous"}));
    EXPECT_FALSE(TDirectory::Delete(u"d", false));
    EXPECT_TRUE(TDirectory::Delete(u"d", true));
    EXPECT_FALSE(TDirectory::Exists(u"d"));
    EXPECT_TRUE(TFile::Exists(u"garde\\a.txt"));
    for (VueChaine tout : {u"", u"\\", u"x\\.."})
        EXPECT_FALSE(TDirectory::Delete(tout, true));
    EXPECT_TRUE(TFile::Exists(u"garde\\a.txt"));
}

TEST(OvFactoryGUID, Formes) {
    TGUID guid = "00112233-4455-6677-8899-AABBCCDDEEFF"_guid;
    EXPECT_EQ(GuidEnTexte(guid), u"{00112233-4455-6677-8899-AABBCCDDEEFF}");
    EXPECT_EQ(GuidEnHexa(guid), u"33221100554477668899AABBCCDDEEFF");
    EXPECT_NE(TOvFactoryGUID::CreateTGUID(), TOvFactoryGUID::CreateTGUID());
}

}  // namespace
