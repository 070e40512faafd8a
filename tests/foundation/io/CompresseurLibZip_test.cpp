/*
 * Checks the names that files receive in a zip archive and when the archive is written, with the
 * unzip program as an independent reader. Adding only registers a file; its content is read from
 * disk at Enregistrer.
 */
#include "foundation/io/CompresseurLibZip.h"

#include <gtest/gtest.h>

#include "Dossier.h"
#include "Unzip.h"
#include "platform/Erreurs.h"
#include "platform/text/Texte.h"

namespace {

void Ecrire(VueChaine AChemin, const std::string& AContenu) {
    RemplacerFichier(AChemin, OctetsDe(AContenu));
}

}  // namespace

TEST(CompresseurLibZip, DonneAuxFichiersLeurNomSousLeDossierDeBase) {
    DossierDEssai dossier;
    Ecrire(u"\\Bases\\Été.syv", "base");
    Ecrire(u"\\Bases\\Été\\a.prf", "a");
    Ecrire(u"\\Bases\\Été\\Exclu\\b.prf", "b");
    Ecrire(u"\\Bases\\Exclu", "c");
    Ecrire(u"\\BasesAutres\\d", "d");
    TCompresseurLibZip zip(u"\\essai.ZIP");
    zip.BaseDirectory = u"\\Bases";
    // The excluded name applies to folders, whatever its case: Exclu\b.prf is left out, but the
    // file called Exclu is kept.
    EXPECT_EQ(zip.AjouterFichiersAvecFiltre(u"\\Bases", u"*", true, {u"exclu"}), 3);
    // \BasesAutres begins like the base folder without being inside it, so its name must stay
    // whole.
    EXPECT_TRUE(zip.AjouterFichier(u"\\BasesAutres\\d", true));
    EXPECT_TRUE(zip.AjouterFichier(u"..\\autre nom", false, u"\\BasesAutres\\d"));
    EXPECT_FALSE(zip.AjouterFichier(u"\\Bases\\absent", true));
    TFluxMemoire flux(Octets(100'000, 'x'));
    // The stream is stored from its start, all 100,000 bytes, wherever its position was.
    flux.DefinirPosition(50);
    EXPECT_TRUE(zip.AjouterFichierDepuisStream(u"\\Bases\\flux", flux, true));
    EXPECT_FALSE(FichierExiste(u"\\essai.ZIP"));
    zip.Enregistrer();
    Unzip("-tq", u"\\essai.ZIP");
    EXPECT_EQ(Unzip("-Z1", u"\\essai.ZIP"), "Été/a.prf\nÉté.syv\nExclu\nBasesAutres/d\nautre nom\nflux\n");
    EXPECT_EQ(Unzip("-p", u"\\essai.ZIP", "flux").size(), 100'000u);
}

TEST(CompresseurLibZip, DitQueLArchiveNAPasPuEtreEcrite) {
    DossierDEssai dossier;
    Ecrire(u"\\a", "a");
    TCompresseurLibZip zip(u"\\essai");
    EXPECT_TRUE(zip.AjouterFichier(u"\\a", false));
    // The file was accepted but disappears before it is read, so saving must fail and leave no
    // partial archive.
    SupprimerFichier(u"\\a");
    EXPECT_THROW(zip.Enregistrer(), Exception);
    EXPECT_FALSE(FichierExiste(u"\\essai.zip"));
}
