// What the tables' own steps add to their layouts: values that come from other tables, articles that are left out.
#include <gtest/gtest.h>

#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/PlanningStocke.h"
#include "netbase/lifecycle/I_ConversionsPlanning.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationDestinataire.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationSalleInitiale.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_Ponderation.h"
#include "objects/tables/courses/TableSy_RelationAnnulationCoursRessource.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/curricula/TableSy_RelationProgrammeRessource.h"
#include "objects/tables/documents/TableSy_SMSEnvoye.h"
#include "objects/tables/documents/TableSy_SMSType.h"
#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"
#include "objects/values/documents/Type_CategorieMessage.h"
#include "serialisation/types/DictionnaireConvertisseurs.h"

namespace {

// Numbers 1 to 4.
enum : Cardinal { IdentL1 = 41, IdentL2, IdentAmphi, IdentLabo };

struct PlanningAvecRessources : PlanningStocke {
    explicit PlanningAvecRessources(Octets AVersion = {10, 0, 5, 0}) : PlanningStocke(std::move(AVersion)) {
        Xi<TXiRessource>().CreerArticle({.Ident = IdentL1, .Code = u"C1", .Nom = u"L1", .Genre = Classe});
        Xi<TXiRessource>().CreerArticle({.Ident = IdentL2, .Nom = u"L2", .Genre = Classe});
        Xi<TXiRessource>().CreerArticle({.Ident = IdentAmphi, .Nom = u"Amphi", .Genre = Salle});
        Xi<TXiRessource>().CreerArticle({.Ident = IdentLabo, .Nom = u"Labo", .Genre = Salle});
        Xi<TXiCours>().CreerArticle({.Ident = 81});
    }
};

}  // namespace

TEST(Conversions, UneRelationPrendCeQuElleRepeteDeSaRessource) {
    PlanningAvecRessources planning;
    EXPECT_EQ(planning.Lire(u"RELATIONCOURS", {OctetsStockes(1, IdentAmphi, 81, TypeDomaine{2})}), "");
    EXPECT_NE(planning.Lire(u"RELATIONRESSOURCES", {OctetsStockes(1, 99, IdentL1)}), "");

    EXPECT_EQ(planning.Xi<TXiRelationCours>().GetArticleOuErreur(1).Genre, Salle);
    const auto& lien = planning.Xi<TXiRelationRessources>().GetArticleOuErreur(1);
    EXPECT_EQ(std::tuple(lien.NumeroRessource1, lien.NomRessource1), std::tuple(0u, u""));
    EXPECT_EQ(std::tuple(lien.GenreRessource2, lien.CodeRessource2, lien.NomRessource2),
              std::tuple(Classe, u"C1", u"L1"));
    EXPECT_TRUE(lien.EstVisualisable);
}

TEST(Conversions, UneRelationLocaleNeSEcritPas) {
    PlanningAvecRessources planning;
    planning.Xi<TXiRelationCours>().CreerArticle(
        {.Ident = 1, .NumeroRessource = 1, .NumeroCours = 1, .Persistance = epLocale});
    auto conteneur = planning.Net(u"RELATIONCOURS").CreerConteneur();
    EXPECT_THROW(planning.Net(u"RELATIONCOURS")
                     .SerialiserEnregistrement(planning.Xi<TXiRelationCours>().GetArticle(1), *conteneur, 1),
                 EExceptionSerialisationArticle);
}

TEST(Conversions, UneRelationSansSonAnnulationNArretePasLaLecture) {
    PlanningAvecRessources planning({10, 0, 0, 0});
    planning.Xi<TXiAnnulationCours>().CreerArticle({.Ident = 5, .DomaineAnnulation = TypeDomaine{2}});
    const TypeDomaine semaines = TypeDomaine{2} + TypeDomaine{3};
    EXPECT_NE(planning.Lire(u"RELATIONANNULATIONCOURSRESSOURCE",
                            {OctetsStockes(1, 99, IdentL1, semaines), OctetsStockes(2, 5, IdentL1, semaines)}),
              "");
    EXPECT_EQ(planning.Xi<TXiRelationAnnulationCoursRessource>().GetArticleOuErreur(2).DomaineRelation, TypeDomaine{2});
}

TEST(Conversions, UnStatutSansSemaineValideEnRecoit41) {
    for (auto [stocke, lu] : {std::pair<UInt64, UInt64>{0, 0x3FF'FFFF'FFFE}, {1, 0x3FF'FFFF'FFFE}, {5, 5}}) {
        PlanningStocke planning;
        planning.Lire(u"STATUTPROFESSEUR",
                      {OctetsStockes(1, TypeChaineCourte30(u"PEG"), 0, 0, 0, 0, true, 0, 0, 0, stocke)});
        EXPECT_EQ(planning.Xi<TXiStatutProfesseur>().GetArticleOuErreur(1).DomaineApplication.EnBits(), lu);
    }
}

TEST(Conversions, LesMaximaDUneMatiereSuiventLaGrilleSansLaDepasser) {
    PlanningStocke planning;
    TypeGrilleTemps cible = planning.Base->Parametres<TParametresTemps>().Grille();
    GrilleSource() = cible;
    GrilleSource().PlacesParJour /= 2;
    planning.NetBase->EntrerEtat(ENB_ConversionGrille);
    auto matiere = [](Cardinal AIdent, const char* ALibelle, Integer AJour, Integer ASemaine) {
        return OctetsStockes(AIdent, "", "", ALibelle, "", 0, 0, AJour, ASemaine, true, false, 0);
    };

    EXPECT_EQ(planning.Lire(u"MATIERE", {matiere(1, "Droit", 6, 9), matiere(2, "Chimie", 15, 500)}), "");

    auto maxima = [&](Cardinal ANumero) {
        const TypeMatiere& lue = planning.Xi<TXiMatiere>().GetArticleOuErreur(ANumero);
        return std::pair(lue.MaxHeuresJour, lue.MaxHeuresHebdo);
    };
    EXPECT_EQ(maxima(1), std::pair(12, 18));
    EXPECT_EQ(maxima(2), std::pair(cible.PlacesParJour, cible.NbPlacesGrille()));
}

TEST(Conversions, UneAnciennePonderationDevientUneFractionReduite) {
    for (auto [valeur, numerateur, denominateur] : {std::tuple{36000, 1, 1}, {54000, 3, 2}, {0, 0, 1}}) {
        PlanningStocke planning({9, 0, 0, 0});
        EXPECT_EQ(planning.Lire(u"PONDERATION", {OctetsStockes(1, valeur)}), "");
        const TypePonderation& lue = planning.Xi<TXiPonderation>().GetArticleOuErreur(1);
        EXPECT_EQ(std::pair(lue.Numerateur, lue.Denominateur), std::pair(numerateur, denominateur));
    }
}

TEST(Conversions, LaMatiereDUnAncienProgrammePasseASesRelations) {
    PlanningAvecRessources planning({8, 0, 3, 0});
    planning.Xi<TXiMatiere>().CreerArticle({.Ident = 20});
    EXPECT_EQ(
        planning.Lire(u"PRO", {OctetsStockes(6, "A", IdentL1, 20, true), OctetsStockes(7, "B", IdentL1, 0, true)}), "");
    EXPECT_EQ(
        planning.Lire(u"RELATIONPROGRAMMERESSOURCE", {OctetsStockes(1, 7, IdentL2), OctetsStockes(2, 6, IdentL2)}), "");

    EXPECT_EQ(
        planning.Xi<TXiRelationProgrammeRessource>().Valeurs({1, 2}, &TypeRelationProgrammeRessource::NumeroMatiere),
        (TableauCardinal{0, 1}));
}

TEST(Conversions, UnAncienSMSRetrouveSonEtudiantEtSonModele) {
    PlanningAvecRessources planning({7, 0, 0, 0});
    planning.Xi<TXiEleve>().CreerArticle({.Ident = 32, .Nom = u"Martin"});
    for (Cardinal classe : {2, 1})
        planning.Xi<TXiRelationRessourceEleve>().CreerArticle({classe, Classe, classe, 1});
    auto modele = [](Cardinal AIdent, Integer AGenre, const char* ALibelle) {
        return OctetsStockes(AIdent, AGenre, 0, CourteAnsi(ALibelle, 20), CourteAnsi("", 160), false);
    };

    EXPECT_EQ(planning.Lire(u"SMSTYPE", {modele(5, 1,
                                                "Bonne rentr\xE9"
                                                "e"),
                                         modele(6, 0,
                                                "bonne rentr\xE9"
                                                "e !")}),
              "");
    EXPECT_EQ(planning.Lire(u"SMSENVOYE", {OctetsStockes(1, CourteAnsi("x", 15), 0.0, 1, 32, 5, CourteAnsi("06", 20), 0,
                                                         CourteAnsi("", 100), 0.0, CourteAnsi("", 160))}),
              "");

    auto codes = [&](Cardinal ANumero) {
        const TypeSMSTypeCP& lu = planning.Xi<TXiSMSType>().GetArticleOuErreur(ANumero);
        return std::tuple(lu._OrigineCreation, lu._Categorie, lu._OptionsVisibilite, lu.ProduitsUtilisateurs.EnBits());
    };
    EXPECT_EQ(codes(1), std::tuple(OCSMST_Expl_EnsBonneRentree, CM_Divers, 1u, 16));
    EXPECT_EQ(codes(2), std::tuple(OCSMST_Utilisateur, CM_Divers, 0u, 16));
    const TypeSMSEnvoyeCP& sms = planning.Xi<TXiSMSEnvoye>().GetArticleOuErreur(1);
    EXPECT_EQ(std::tuple(sms._GenreCible, sms.NumeroCible, sms.NomCible, sms.NomClasseCible, sms.LibelleSMSType),
              std::tuple(GIM_Etudiant, 1u, u"Martin", u"L1, L2", u"Bonne rentrée"));
}

TEST(Conversions, UneAncienneDemandeEnAttenteNeGardeQuUnCoursEtUneSalle) {
    PlanningAvecRessources planning({8, 0, 4, 0});
    auto demande = [](Cardinal AIdent, Cardinal ACours) {
        return OctetsStockes(AIdent, 2, IdentL1, TypeDomaine{2}, 0, 0, 30, 0, 0, 0, 0, 0, 0.0,
                             Cardinal(tdrDemandeAttente), 0.0, 0, ACours, "", "", 0);
    };
    auto salle = [](Cardinal AIdent, Cardinal ADemande, Cardinal ARessource,
                    TypeEtatRessourceDemande AEtat = erd_InitialLibre) {
        return OctetsStockes(AIdent, ADemande, ARessource, TypeDomaine{2}, AEtat);
    };
    auto avertissement = planning.NetBase->GetConvertisseurs()
                             ->Get(IAvertissementConversion::NomConvertisseur)
                             .Exiger<IAvertissementConversion>();
    EXPECT_EQ(avertissement->GetString(), u"");

    EXPECT_EQ(planning.Lire(u"DEMRESERVATION", {demande(1, 0), demande(2, 81)}), "");
    EXPECT_EQ(planning.Lire(u"DEMRESERVATIONRESSOURCE",
                            {salle(1, 1, IdentAmphi), salle(2, 2, IdentL1), salle(3, 2, IdentAmphi, erd_Affectes),
                             salle(4, 2, IdentLabo), salle(5, 2, IdentAmphi)}),
              "");

    EXPECT_EQ(planning.Xi<TXiDemandeReservation>().NbArticles(), 1u);
    const auto& salles = planning.Xi<TXiRelationDemandeReservationSalleInitiale>();
    EXPECT_EQ(salles.Valeurs(salles.TousLesNumeros(), &TypeRelationDemandeReservationSalleInitiale::Ident),
              TableauCardinal{4});
    EXPECT_NE(avertissement->GetString().find(
                  u":\r\n- \"en attente\" sans cours\r\n- \"en attente\" avec plusieurs salles demandées\r\nNous"),
              Chaine::npos);
}

TEST(Conversions, LeDestinataireDUneDemandePerdueNeCreePasDeGroupe) {
    PlanningStocke planning({7, 0, 0, 0});
    EXPECT_EQ(planning.Lire(u"DEMRESERVATIONDESTINATAIRE", {OctetsStockes(0, 1, 9, Grp, CourteAnsi("Profs", 35))}), "");
    EXPECT_EQ(planning.Xi<TXiRelationDemandeReservationDestinataire>().NbArticles(), 0u);
    EXPECT_EQ(planning.Xi<TXiCopieGroupeUtilisateur>().NbArticles(), 0u);
}

TEST(Conversions, Avant10_0_1UnGroupeDestinataireRemplaceSesMembres) {
    for (auto [revision, restent] : {std::pair<Byte, TableauCardinal>{0, {2, 3}}, {1, {1, 2, 3}}}) {
        PlanningStocke planning({10, 0, revision, 0});
        planning.Xi<TXiDemandeReservation>().CreerArticle({.Ident = 9});
        planning.Xi<TXiCopieGroupeUtilisateur>().CreerArticle({.Ident = 30});
        planning.Xi<TXiCopieUtilisateur>().CreerArticle({.Ident = 40, .NoCopieGroupe = 1});
        planning.Xi<TXiCopieUtilisateur>().CreerArticle({.Ident = 41, .NoCopieGroupe = 2});
        EXPECT_EQ(
            planning.Lire(u"DEMRESERVATIONDESTINATAIRE",
                          {OctetsStockes(1, 9, User, 40), OctetsStockes(2, 9, Grp, 30), OctetsStockes(3, 9, User, 41)}),
            "");

        planning.NetBase->GetConvertisseurs()->TraiterPostLecture();

        EXPECT_EQ(planning.Xi<TXiRelationDemandeReservationDestinataire>().TousLesNumeros(), restent);
    }
}
