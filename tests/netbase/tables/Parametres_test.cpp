/*
 * Feeds hand-built bytes to the parameter blocks of a stored planning and checks the values, bytes
 * and SQL columns that come out, several of them in layouts of earlier versions. LireBloc and
 * EcrireBloc pass a block found by name through a binary formatter, and LigneSql turns one of its
 * SQL rows into text. The blocks' state lives in the planning's base, so what a read or a write
 * depends on, such as the grid or the clock, is set before it.
 */
#include <gtest/gtest.h>

#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/NetParametresBaseSy.h"
#include "netbase/forms/PlanningStocke.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/parameters/ParametresSy_DemiPension.h"
#include "objects/parameters/ParametresSy_IndispoParDefaut.h"
#include "objects/parameters/ParametresSy_ModificationTraduction.h"
#include "objects/parameters/ParametresSy_Proprietes.h"
#include "objects/parameters/ParametresSy_Site.h"
#include "objects/parameters/ParametresSy_Taches.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"
#include "serialisation/formatters/FormateurXml.h"

namespace {

// B must be the class that goes with ANom, since nothing here ties the two. The stream must end up
// empty, so a layout read too short shows even when the tested values are right. The result
// belongs to the planning's base: a caller that passes a temporary planning must drop it.
template <class B>
B& LireBloc(const PlanningStocke& APlanning, VueChaine ANom, const Octets& AOctets) {
    TFluxMemoire flux(AOctets);
    APlanning.Bloc(ANom).LireEntete(*CreerUnique<TBinaryFormatter>(flux));
    EXPECT_EQ(flux.Reste(), 0);
    return APlanning.Base->Parametres<B>();
}

Octets EcrireBloc(const PlanningStocke& APlanning, VueChaine ANom) {
    TFluxMemoire flux;
    APlanning.Bloc(ANom).EcrireEntete(*CreerUnique<TBinaryFormatter>(flux));
    return flux.Contenu();
}

// "COLUMN=literal" for each column.
std::vector<std::string> LigneSql(const PlanningStocke& APlanning, VueChaine ANom, Integer ALigne) {
    const auto& bloc = dynamic_cast<TNetParametresBaseSy&>(APlanning.Bloc(ANom));
    TStructureTable table;
    bloc.DeclarerStructureSQL(table);
    bloc.EcrireValeursSQL(table, ALigne);
    std::vector<std::string> ligne;
    for (Integer i = 0; i < table.NombreChamps(); ++i)
        ligne.push_back(EnUtf8(table.GetChampDepuisIndex(i).Nom + u"=" + table.GetChampDepuisIndex(i).GetValeur()));
    return ligne;
}

OctetsStockes Borne(VueChaine AHoraire) {
    return OctetsStockes(TypeChaineCourte6(AHoraire), true, false, false, true);
}

}  // namespace

TEST(NetParametres, LaConfigurationGranditAvecLesVersions) {
    OctetsStockes ancienne("CFG", false, true, false, false, "index.htm", true, false, false, 5, 100, 200);
    LireBloc<TParametresConfiguration>(PlanningStocke({7, 0, 1, 0}), u"CFG", ancienne);

    // One revision later a string follows the same bytes. "+32" is kept as "32", and the block
    // written back ends with two flags and a zero that the bytes read did not hold.
    PlanningStocke planning({7, 0, 2, 0});
    auto& configuration = LireBloc<TParametresConfiguration>(planning, u"CFG", OctetsStockes(ancienne, "+32"));
    EXPECT_EQ(configuration.IndicatifSMSDefaut.Get(), u"32");
    EXPECT_EQ(EcrireBloc(planning, u"CFG"), Octets(OctetsStockes(ancienne, "32", true, true, 0)));
}

TEST(NetParametres, LesAnciensGenresDeLaDemiPensionSontEtendus) {
    PlanningStocke planning({6, 0, 0, 0});
    // The mask has two kinds set, and the set read from it has four.
    OctetsStockes bloc("DP", true, 8, 12, 2, 1 << Classe | 1 << TD, false, 3, 4, 10);
    auto& demiPension = LireBloc<TParametresDemiPension>(planning, u"DP", bloc);
    EXPECT_EQ(demiPension.GenresRessources.Get(), (TypeGenresRessourcesEx{ClasseEx, PartieEx, GroupeEx, EleveEx}));
    EXPECT_EQ(demiPension.EspacementMinimumClasse, 4);
}

TEST(NetParametres, LesSitesDeLaVersion6SontUnEnregistrementSansNom) {
    PlanningStocke planning({6, 0, 0, 0});
    auto& sites = LireBloc<TParametresSite>(planning, u"SIT", OctetsStockes(0x7702, 0x7701, 4, 0x7700, 8, 1, 12, 2, 5));
    EXPECT_EQ(std::tuple(sites.Activation.Get(), sites.PauseSiteActive(1), sites.PauseSiteActive(2),
                         sites.PositionPause(3), sites.MaxChangementEleves.Get()),
              std::tuple(SurPauses, true, false, 12, 5));
}

TEST(NetParametres, LesTachesDeLaVersion8_0_3NOntQuUnExportEtUnImport) {
    PlanningStocke planning({8, 0, 3, 0});
    // The canary stands between groups of fields and is checked on reading, so a shifted layout is
    // noticed near its cause.
    const OctetsStockes horaire(true, Byte(2), 0.5, 6), canari(0xFFEFCDAB);
    OctetsStockes bloc("PT", "v", horaire, Byte(0), canari, true, 0, " sauv ", 1.0, canari, true, 0.25, 3, " arch ",
                       2.0, true, canari, "exp", "nom", ".csv", horaire, "imp", horaire, true, "auto", 2, 3.0, "sql",
                       horaire, Byte(1), "a.sql");
    auto& taches = LireBloc<TParametresTaches>(planning, u"PT", bloc);
    EXPECT_EQ(std::tuple(taches.Sauvegarde->FrequenceSauvegarde, taches.Sauvegarde->RepertoireSauvegarde),
              std::tuple(1u, u"sauv"));
    EXPECT_EQ(taches.ExportAutoASCII[teaCours]->Extension, u".csv");
    EXPECT_EQ(taches.ImportAutoASCII[tiaEnseignant]->Repertoire, u"imp");
    EXPECT_EQ(std::ranges::count(LigneSql(planning, u"PT", 1), "IMPORAUTOEnseignant_FREQUENCE='FE_HeureFixe'"), 1);

    bloc[26] ^= 1;  // in the first canary
    EXPECT_THROW(LireBloc<TParametresTaches>(planning, u"PT", bloc), EExceptionLectureFichier);
}

TEST(NetParametres, LesLibellesDHeureSontNormalises) {
    PlanningStocke planning;
    // The bytes hold no count of labels, so the grid must be set first: 2 places take 2 x 2
    // labels, a start and an end for each.
    planning.Base->Parametres<TParametresTemps>().PlacesParJour = 2;
    OctetsStockes bloc("LIBH", Borne(u" 8h00"), Borne(u""), Borne(u"9h00 "), Borne(u"10h00"));
    auto& libelles = LireBloc<TParametresLibelleHeure>(planning, u"LIBH", bloc);
    // A leading space becomes a zero, an empty label becomes 00h00, and a trailing space is
    // dropped without padding: "9h00 " gives 9h00, not 09h00.
    EXPECT_EQ(
        std::tuple(libelles.GetHoraire(H_Debut, 0), libelles.GetHoraire(H_Fin, 0), libelles.GetHoraire(H_Debut, 1)),
        std::tuple(u"08h00", u"00h00", u"9h00"));
    EXPECT_TRUE(libelles.GetVisible(VisibleImpressionZod, H_Debut, 0));
    EXPECT_FALSE(libelles.GetVisible(VisibleImpressionZod, H_Debut, 1));
}

TEST(NetParametres, LesLibellesDHeureSuiventUneAutreGrille) {
    PlanningStocke planning;
    TEtatPassager conversion(*planning.NetBase, ENB_ConversionGrille);
    // The source grid has 4 / 2 = 2 places an hour and the new one 12 / 3 = 4, so each old place
    // covers two new ones. The 8 labels are still those of the 4 old places.
    GrilleSource() = {.PlacesParJour = 4, .HeuresParJour = 2};
    planning.Base->Parametres<TParametresTemps>().PlacesParJour = 12;
    planning.Base->Parametres<TParametresTemps>().HeuresParJour = 3;
    OctetsStockes bloc("LIBH", Borne(u"07h00"), Borne(u"07h29"), Borne(u"07h31"), Borne(u"07h59"), Borne(u"08h01"),
                       Borne(u"08h29"), Borne(u"08h31"), Borne(u"09h05"));
    auto& libelles = LireBloc<TParametresLibelleHeure>(planning, u"LIBH", bloc);
    // New places 2 and 3 come from old place 1: the first takes its start, 07h31, the second its
    // end, 07h59. Place 9 lies past the 8 places converted, so its start is counted on from the
    // last end: 09h05 plus a quarter of an hour for place 8 gives 09h20.
    EXPECT_EQ(std::tuple(libelles.GetHoraire(H_Debut, 2), libelles.GetHoraire(H_Fin, 3),
                         libelles.GetHoraire(H_Debut, 4), libelles.GetHoraire(H_Debut, 9)),
              std::tuple(u"07h31", u"07h59", u"08h01", u"09h20"));
}

TEST(NetParametres, UneTraductionAjouteeDansUneTransactionAnnuleeDisparait) {
    PlanningStocke planning;
    auto& traductions = planning.Base->Parametres<TParametresModificationTraduction>();
    traductions.SetTraductions(u"salle", u"local");

    auto transaction = planning.Base->DebuterTransaction(true);
    traductions.SetTraductions(u"salle", u"pièce");
    traductions.SetTraductions(u"cours", u"séance");
    transaction->Annuler();

    // The columns follow the words that have a translation, so the cancelled "cours" leaves no
    // column at all, and "salle" is back to its earlier value.
    EXPECT_EQ(LigneSql(planning, u"ModifTraduction", 1),
              (std::vector<std::string>{"AVECREMPLACEMENT='oui'", "SALLE='local'"}));
}

TEST(NetParametres, LesIndisponibilitesParDefautOntUneLigneParPlace) {
    PlanningStocke planning;
    // After the name come four lists, each led by its count: {3, 9}, two empty ones and {3, 5}.
    // Their union makes the rows 3, 5 and 9, so place 3 counts once. Rows are numbered from 1,
    // which makes row 2 place 5, found in the last list only.
    LireBloc<TParametresIndispoParDefaut>(planning, u"INDISPO", OctetsStockes("INDISPO", 2, 3, 9, 0, 0, 2, 3, 5));
    EXPECT_EQ(dynamic_cast<TNetParametresBaseSy&>(planning.Bloc(u"INDISPO")).NombreLignesSQL(), 3);
    EXPECT_EQ(LigneSql(planning, u"INDISPO", 2),
              (std::vector<std::string>{"PLACE=5", "ENSEIGNANT_INDISPO='non'", "ENSEIGNANT_VOEU='non'",
                                        "PROMOTION_INDISPO='non'", "PROMOTION_VOEU='oui'"}));
}

TEST(NetParametres, LesProprietesPortentUneCarteDIdentiteDuJour) {
    HorlogeArretee horloge(EncoderDate(2013, 3, 5) + 0.5);
    PlanningStocke planning;
    planning.NetBase->SetNomFichier(u"\\Bases\\R&D.syv", true);
    for (TypeParenteCours parente : {CoursPere, CoursFils, CoursSimple})
        planning.Xi<TXiCours>().CreerArticle({.Ident = 1u + parente, .ParenteCours = parente});

    // Called for its effect: writing the block fills CarteIdentite, so the bytes are dropped.
    EcrireBloc(planning, u"PROPRIETES");

    std::string carte = EnUtf8(planning.Base->Parametres<TParametresProprietes>().CarteIdentite.Get());
    EXPECT_TRUE(carte.starts_with(
        R"(<?xml version="1.0" encoding="UTF-8"?><CARTEIDENTITE><VERSION>SY10</VERSION><NBMATIERES>0<)"))
        << carte;
    EXPECT_NE(carte.find("<NBCOURS>2</NBCOURS>"), carte.npos);
    // The half day added to the clock gives 12:00:00. The name loses its folder and extension, and
    // its & is escaped.
    EXPECT_TRUE(carte.ends_with(
        "<DATEECRITURE>2013-03-05T12:00:00</DATEECRITURE><NOMBASEORIGINAL>R&amp;D</NOMBASEORIGINAL></CARTEIDENTITE>"))
        << carte;

    TFluxMemoire flux(Octets(carte.begin(), carte.end()));
    auto xml = CreerUnique<TFormateurXml>(flux);
    Chaine version;
    xml->BeginReadBlock(u"CARTEIDENTITE");
    xml->BeginReadBlock(u"VERSION");
    xml->ReadString(version);
    EXPECT_EQ(version, u"SY10");
    // Asking for a block other than the one that comes next throws instead of searching for it,
    // and so does ending a write block where none was begun.
    EXPECT_THROW(xml->BeginReadBlock(u"NBPROFS"), Exception);
    EXPECT_THROW(xml->EndWriteBlock(), Exception);
}
