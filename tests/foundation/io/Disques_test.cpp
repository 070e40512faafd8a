/*
 * Checks whether a disk is reported as ready, with a message when it isn't, and how local volumes
 * are identified.
 */
#include <gtest/gtest.h>

#include "Dossier.h"
#include "foundation/io/DisqueVolumeInformations.h"
#include "foundation/io/OvPartition.h"
#include "platform/text/Texte.h"

namespace {

TEST(Disques, UnDisqueEstPretOuDitPourquoi) {
    DossierDEssai dossier;
    Chaine message;
    // The path need not exist: the empty test folder decides, and an empty disk still counts as
    // ready.
    EXPECT_EQ(TDisqueInfos::GetStatutDisque(u"\\Bases\\Planning.syv", &message), DS_DiskIsEmpty);
    EXPECT_TRUE(TDisqueInfos::LeDisqueEstPret(u"\\Bases\\Planning.syv", &message));
    EXPECT_EQ(message, u"");

    std::string boucle = DossierProgramme() + "boucle";
    // The link points to itself, so resolving it fails and its state can't be known, though it
    // does count as a file in the root.
    std::filesystem::create_symlink(boucle, boucle);
    EXPECT_EQ(TDisqueInfos::GetStatutDisque(u"\\", &message), DS_DiskHasFiles);
    EXPECT_FALSE(TDisqueInfos::LeDisqueEstPret(u"\\boucle", &message));
    EXPECT_EQ(message, u"Le disque est dans un état indéterminé. (" + DeUtf8(boucle) + u")");
}

TEST(Disques, UnDisqueLocalAUnNumero) {
    DossierDEssai dossier;
    EXPECT_FALSE(TOvPartition::EstDisqueDistant(u"\\"));
    EXPECT_FALSE(TOvPartition::EstDisqueDistant(u""));
    EXPECT_NE(TOvPartition::GetVolumeInformation(u"\\"), 0u);
    // 0 means that there is no number, for an empty path as for a missing one.
    EXPECT_EQ(TOvPartition::GetVolumeInformation(u""), 0u);
    EXPECT_EQ(TOvPartition::GetVolumeInformation(u"\\absent"), 0u);
}

}  // namespace
