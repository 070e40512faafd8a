#include <gtest/gtest.h>

#include "objects/PlanningDEssai.h"
#include "objects/engine/ErreursXi.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "objects/tables/documents/TableSy_DocumentJoint.h"
#include "objects/tables/documents/TableSy_Entete.h"
#include "objects/tables/documents/TableSy_LettreEnvoyee.h"
#include "objects/tables/documents/TableSy_LettreType.h"
#include "objects/tables/documents/TableSy_SMSType.h"
#include "objects/tables/internships/TableSy_DocumentDeStage.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/students/TableSy_Eleve.h"

namespace {

struct TablesDeDocuments : testing::Test, PlanningDEssai {};

TEST_F(TablesDeDocuments, LEntetePrincipalSuitLesTransactions) {
    TXiEntete& entetes = Xi<TXiEntete>();
    Ajouter<TXiEntete>({.Libelle = u"a"});
    Ajouter<TXiEntete>({.Libelle = u"b"});

    entetes.InitTrans();
    Cardinal principal = Ajouter<TXiEntete>({.OrigineCreation = OCE_Pre_Principal, .Libelle = u"c"});
    entetes.NumeroEntetePrincipal.Valeur = principal;
    EXPECT_FALSE(entetes.EstSupprimable(principal));
    EXPECT_THROW(Ajouter<TXiEntete>({.OrigineCreation = OCE_Pre_Principal, .Libelle = u"d"}),
                 EExceptionCreationImpossible);
    entetes.Rollback();
    EXPECT_EQ(entetes.NumeroEntetePrincipal.Valeur, 0u);
}

TEST_F(TablesDeDocuments, UnModeleEstProtegeJusquAuProchainChargement) {
    TXiSMSType& modeles = Xi<TXiSMSType>();
    Cardinal modele = Ajouter<TXiSMSType>({});
    EXPECT_TRUE(modeles.ProtegerSMSType(modele));
    EXPECT_FALSE(modeles.ProtegerSMSType(modele));
    EXPECT_FALSE(modeles.EstModifiable(modele));

    modeles.Vider();
    ASSERT_EQ(Ajouter<TXiSMSType>({}), modele);
    EXPECT_TRUE(modeles.EstSupprimable(modele));
}

TEST_F(TablesDeDocuments, UneRelanceEstNommeeParSonIdent) {
    TXiLettreType& modeles = Xi<TXiLettreType>();
    modeles.SetDernierIdent(40);
    Cardinal fichier = Ajouter<TXiFichierExterne>({});
    Cardinal relance = Ajouter<TXiLettreType>({.Libelle = u"Relance", .NumeroFichierExterne = fichier});
    Cardinal lettre = Ajouter<TXiLettreType>({.IdentLettreTypeSuivante = 41, .NumeroFichierExterne = fichier});

    EXPECT_EQ(modeles.LettresTypesPrecedentes(41), TableauCardinal{lettre});
    EXPECT_THROW(modeles.Supprimer(relance), EExceptionReferencementArticleSurSuppression);
}

TEST_F(TablesDeDocuments, UneLettreNommeQuelquUnDeSonGenre) {
    Cardinal eleve = Ajouter<TXiEleve>({});
    auto envoyer = [&](Integer AGenre) {
        return Ajouter<TXiLettreEnvoyee>({._GenreDestinataire = AGenre, .NumeroDestinataire = eleve});
    };
    Cardinal lettre = envoyer(GIM_Etudiant);
    EXPECT_THROW(envoyer(GIM_Parent), EExceptionReferencementInvalide);
    EXPECT_NO_THROW(envoyer(6));

    EXPECT_EQ(Xi<TXiLettreEnvoyee>().LettresDuDestinataire(eleve, GIM_Etudiant), TableauCardinal{lettre});
    EXPECT_EQ(Xi<TXiLettreEnvoyee>().LettresDuDestinataire(eleve, GIM_Enseignant), TableauCardinal{});
    EXPECT_THROW(Xi<TXiLettreEnvoyee>().LettresDeLaCible(eleve, TypeGenreIndividuMessage(6)), ERangeError);
    EXPECT_THROW(Xi<TXiEleve>().Supprimer(eleve), EExceptionReferencementArticleSurSuppression);
}

TEST_F(TablesDeDocuments, UnDocumentSeRangeSousLIdentDeSonProprietaire) {
    Xi<TXiRessource>().SetDernierIdent(40);
    EXPECT_EQ(Xi<TXiDocumentJoint>().CheminRelatifDocument(Ajouter<TXiRessource>({}), u"a.pdf"), u"41\\a.pdf");
    EXPECT_THROW(Xi<TXiDocumentDeStage>().CheminRelatifDocument(1, u"a.pdf"), EExceptionArticleInexistant);
}

TEST(MediaLettreEnvoyee, NeDitQueCeQuiEstDemande) {
    const TypeMediaLettreEnvoyee tous = TypeMediaLettreEnvoyee::Tout();
    EXPECT_EQ(LibelleMediaLettreEnvoyee(tous, true, true), u"Courrier et e-mail");
    EXPECT_EQ(LibelleMediaLettreEnvoyee(tous, false, true), u"e-mail");
    EXPECT_EQ(LibelleMediaLettreEnvoyee({MLE_Lettre}, true, true), u"Courrier");
    EXPECT_EQ(LibelleMediaLettreEnvoyee({MLE_Courriel}, true, false), u"");
}

}  // namespace
