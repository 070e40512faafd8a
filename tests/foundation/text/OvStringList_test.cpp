#include "foundation/text/OvStringList.h"

#include <gtest/gtest.h>

#include "Dossier.h"
#include "platform/Erreurs.h"
#include "platform/files/Fichiers.h"

namespace {

TOvStringList Texte(VueChaine ATexte) {
    TOvStringList texte;
    texte.LoadFromString(ATexte);
    return texte;
}

TEST(OvStringList, LignesEtFichiers) {
    for (VueChaine texte : {u"", u"a", u"a\r\n", u"\r\na\nb"})
        EXPECT_EQ(Texte(texte).SaveToString(), texte);
    EXPECT_EQ(Texte(u"a\r\n").Lignes, (TableauChaine{u"a", u""}));

    DossierDEssai dossier;
    EXPECT_TRUE(Texte(u"é\r\nb").SauverEnFichierUTF8(u"\\texte.js"));
    EXPECT_EQ(LireFichier(u"\\texte.js"), (Octets{0xEF, 0xBB, 0xBF, 0xC3, 0xA9, '\r', '\n', 'b', '\r', '\n'}));
    CreerDossier(u"\\dossier");
    EXPECT_THROW(Texte(u"x").SauverEnFichierUTF8(u"\\dossier"), EStreamError);
}

TEST(OvStringList, SectionsEtDistances) {
    struct {
        Integer LigneDebut, ColonneDebut, LigneFin, ColonneFin, Distance;
        VueChaine Reste;
    } cas[] = {
        {0, 3, 1, 2, 3, u"abyz\r\n\r\nfin"},    {0, 2, 0, 4, 2, u"ad\r\nxyz\r\n\r\nfin"},
        {0, 5, 1, 1, 0, u"abcdxyz\r\n\r\nfin"}, {1, 2, 3, 2, 3, u"abcd\r\nxin"},
        {1, 1, 9, 1, 6, u"abcd\r\n"},
    };
    const TOvStringList texte = Texte(u"abcd\r\nxyz\r\n\r\nfin");
    for (auto& c : cas) {
        EXPECT_EQ(texte.DistanceEntrePositions(c.LigneDebut, c.ColonneDebut, c.LigneFin, c.ColonneFin), c.Distance);
        EXPECT_EQ(texte.DistanceEntrePositions(c.LigneFin, c.ColonneFin, c.LigneDebut, c.ColonneDebut), -c.Distance);
        TOvStringList copie = texte;
        EXPECT_EQ(copie.SupprimerSection(c.LigneDebut, c.ColonneDebut, c.LigneFin, c.ColonneFin), c.Distance);
        EXPECT_EQ(copie.SaveToString(), c.Reste);
    }
    TOvStringList copie = texte;
    EXPECT_THROW(copie.SupprimerSection(1, 1, 0, 1), EListError);
    EXPECT_THROW(copie.SupprimerSection(0, 6, 1, 1), EListError);
    EXPECT_THROW(copie.SupprimerSection(7, 1, 9, 1), EListError);
    EXPECT_THROW(TOvStringList().SupprimerSection(0, 1, 0, 1), EListError);
}

TEST(OvStringList, DeplacementsDansLeTexte) {
    struct {
        Integer Ligne, Colonne, Delta, LigneFin, ColonneFin, Parcouru;
    } cas[] = {
        {0, 1, 10, 1, 2, 4}, {0, 1, 3, 1, 1, 3}, {1, 2, -2, 0, 3, -2}, {1, 1, -9, 0, 1, -3}, {5, 1, 2, 1, 3, 2},
    };
    const TOvStringList texte = Texte(u"abc\r\nde");
    for (auto& c : cas) {
        EXPECT_EQ(texte.DeplacerPosition(c.Ligne, c.Colonne, c.Delta), c.Parcouru);
        EXPECT_EQ(c.Ligne, c.LigneFin);
        EXPECT_EQ(c.Colonne, c.ColonneFin);
    }
}

}  // namespace
