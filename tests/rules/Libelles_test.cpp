#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/students/TableSy_Responsable.h"
#include "rules/Faculte.h"
#include "rules/curricula/SupDocumentJoint.h"
#include "rules/display/RequetesVisu_Cours.h"
#include "rules/display/RequetesVisu_Eleve.h"
#include "rules/display/RequetesVisu_ParametresTemps.h"
#include "rules/display/RequetesVisu_Professeur.h"
#include "rules/display/RequetesVisu_Responsable.h"
#include "rules/display/RequetesVisu_Ressources.h"
#include "rules/resources/SupRessource.h"

namespace {

using Libelles = Faculte;

TEST_F(Libelles, UnePersonneASesFormatsNumerotes) {
    Cardinal martin = Ajouter<TXiResponsable>(
        {.Nom = u"Martin", .Prenoms = u"jean luc", .NumeroCivilite = Ajouter<TXiCivilite>({.Nom = u"M."})});
    const std::pair<Byte, Chaine> cas[] = {
        {1, u"M. Martin"},           {6, u"M. Martin J."},        {7, u"MJ"}, {8, u"J. Martin"},
        {11, u"M. jean luc Martin"}, {17, u"M. Martin jean luc"}, {13, u""},  {20, u""}};
    for (const auto& [format, attendu] : cas)
        EXPECT_EQ(TRequetesVisuResponsable().GetNomFormate(martin, format), attendu) << int(format);
    EXPECT_EQ(TRequetesVisuProfesseur().GetNomFormate(Curie, 7), u"C.");
    EXPECT_EQ(TRequetesVisuEleve().GetNomFormate(Alice, 20), u"Alice");
    EXPECT_EQ(TRequetesVisuRessources::InitialesDuPrenom(u" -jean--pierre marie"), u"J.--P.");
}

TEST_F(Libelles, LesDrapeauxComposentLesLibelles) {
    for (Cardinal ressource : {Curie, Amphi, Labos, Labo1})
        Changer<TXiRessource>(ressource, [](auto& ARessource) { ARessource.Code = ARessource.Nom.substr(0, 1); });
    Changer<TXiRessource>(Curie, [](auto& ACurie) { ACurie.Prenom = u"marie"; });
    const std::pair<Chaine, Chaine> cas[] = {
        {TRequetesVisuProfesseur().LibelleProfesseur(
             Curie, {PAI_Code, PAI_Nom, PAI_EnMajuscule, PAI_Prenom, PAI_InitialeDuPrenom}, u"/"),
         u"C/CURIE M."},
        {TRequetesVisuProfesseur().LibelleProfesseur(Pascal, {PAI_Code}, u"/"), u"Pascal"},
        {TRequetesVisuEleve().LibelleEleve(Alice, {PAI_Nom}), u"Aubert "},
        {TRequetesVisuClasse().LibelleClasseSansCouleur(Latin, {PAI_Diplome, PAI_Partition}, u"/"),
         u"<L1> <Options> Latin"},
        {TRequetesVisuClasse().LibelleClasseSansCouleur(A1, {PAI_NomTDOpt}, u"/"), u"<>A1"},
        {TRequetesVisuGroupe().LibelleGroupe(Amphi, {PAI_Code, PAI_Nom}, u"/"), u"[A/Amphi]"},
        {TRequetesVisuSalle().LibelleSalle(Labo1, {PAI_GroupeSalle, PAI_Code, PAI_Nom}, u"/"), u"<L>L - <Labos>Labo 1"},
        {TRequetesVisuTypologieCours().LibelleTypologie(1, true), u""},
        {TRequetesVisuParametresTemps().LibelleHeureSimple(9), u" 2h15"},
        {TRequetesVisuParametresTemps().LibelleHeure(4000, {}, true), u"1 000h00"},
        {LibelleSalle(Labo1, true, true, false, true, u"-"), u"L - Labo 1 (Labos)"},
        {LibelleGroupeOuClasse(A1, true, false, false, true, true, u"-"), u"<L1> <TD> A1"},
        {LibelleProfesseur(Curie, true, false, true, true, u"-"), u"C - Curie marie"},
    };
    for (const auto& [obtenu, attendu] : cas)
        EXPECT_EQ(obtenu, attendu);

    DefinirTraducteur([](const TexteTraduisible&) { return Chaine(u"None"); });
    EXPECT_EQ(TRequetesVisuTypologieCours().LibelleTypologie(1, true), u"");
    EXPECT_EQ(TRequetesVisuTypologieCours().LibelleTypologie(1, false), u"None");
    DefinirTraducteur(nullptr);
}

TEST_F(Libelles, UneCopieRaccourcitLeNomDOrigine) {
    TNomCopie copie(u"Planning", 17, 2, false);
    EXPECT_EQ(copie.ProchainNomDestination(), u"Planning - Copie");
    EXPECT_EQ(copie.ProchainNomDestination(), u"Plan - Copie  (2)");
    EXPECT_TRUE(copie.NombreMaximalEssaiAtteint());
}

}  // namespace
