// What reading does beyond copying: fallbacks, errors, the defaults of a genre, another time grid.
#include <gtest/gtest.h>

#include "netbase/NetBaseDEssai.h"
#include "netbase/forms/ConversionGrille.h"
#include "netbase/forms/I_GenerateurMotDePasse.h"
#include "netbase/forms/PlanningStocke.h"
#include "netbase/lifecycle/SupDonneePourConversionGrilleHoraire.h"
#include "netbase/tables/resources/AnciennesRessources.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_Ponderation.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "objects/tables/staff/TableSy_RelationLogisticienSalle.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_Eleve.h"

namespace {

// The defaults make a course that reads without error: weighting 60 exists in the fixture, and a
// typology or site of 0 refers to nothing. A test names only the fields it changes.
struct CoursStocke {
    Cardinal Ident = 1;
    TypeEtatCours Etat = Pose;
    Integer Place = 0, Duree = 2;
    Cardinal Ponderation = 60, Typologie = 0, Site = 0;

    // The values go by position, in the order of the stored record, so one added or moved shifts
    // all those after it. 50 is the ident of the subject that the fixture creates, and the
    // weighting fills two places.
    OctetsStockes Octets() const {
        return OctetsStockes(Ident, CoursSimple, Etat, TypeDomaine{3}, TypeDomaine{3, 4}, true, Byte(0), Byte(0), Place,
                             Duree, 1, 50, Ponderation, Ponderation, Typologie, 0, Byte(0), 0, Byte(0), 0, 0, 0,
                             dmUtilisateur, 0, dmRessource, 0, 0.0, 0, Site, Byte(0), false, false);
    }
};

struct LectureDUnPlanning : testing::Test {
    LectureDUnPlanning() {
        Planning.Xi<TXiMatiere>().CreerArticle({.Ident = 50});
        Planning.Xi<TXiPonderation>().NumeroPonderationUnite = Planning.Xi<TXiPonderation>().CreerArticle({60, 60, 60});
        // This one takes number 1, so that "Aucun", read next, gets number 2. A test that expects
        // 2 then shows that the fallback chose "Aucun" and not simply the first typology.
        Planning.Xi<TXiTypologieCours>().CreerArticle({.Ident = 69, .Nom = u"TD"});
        EXPECT_EQ(Planning.Lire(u"TYPOLOGIECOURS", {OctetsStockes(70, 0, "Aucun", 2, Byte(0))}), "");
    }

    // The table as it is written, read into its emptied self.
    std::string Relire(VueChaine ANom) {
        // The bytes are taken before the table is emptied, since it is its own source.
        Octets table = Planning.EcrireTable(ANom);
        Planning.Net(ANom).TableXi().Vider();
        return Planning.LireTable(ANom, table);
    }
    // From 2 places an hour on six days of 10 hours to 1 on five of 8.
    void ChangerDeGrille() {
        // The old week has 6 x 20 = 120 places, the new one 5 x 8 = 40. Articles created before
        // this call keep their old values until they are read again.
        auto& temps = Planning.Base->Parametres<TParametresTemps>();
        // The old grid has to be saved before the parameters change, or source and target would be
        // the same grid.
        GrilleSource() = temps.Grille();
        temps.PlacesParJour = temps.HeuresParJour = 8;
        temps.JoursOuvres = {2, 3, 4, 5, 6};
        Planning.Base->DeclarerObjet(&Conversion);
        Planning.NetBase->EntrerEtat(ENB_ConversionGrille);
    }

    // Declared before Planning so that it is destroyed after it: ChangerDeGrille hands its address
    // to the base.
    TDonneePourConversionGrilleHoraire Conversion;
    PlanningStocke Planning;
    // Both references are bound to tables inside Planning, so they must stay declared below it.
    TXiCours& Cours = Planning.Xi<TXiCours>();
    TXiRessource& Ressources = Planning.Xi<TXiRessource>();
};

}  // namespace

TEST_F(LectureDUnPlanning, UnCoursSeReplieSurLaPonderationEtLaTypologieParDefaut) {
    // Weighting 0 and the unknown typology 999 are replaced without any error, unlike an unknown
    // site in the next test.
    EXPECT_EQ(Planning.Lire(u"COURS", {CoursStocke{.Ponderation = 0, .Typologie = 999}.Octets(),
                                       CoursStocke{.Ident = 2}.Octets()}),
              "");
    EXPECT_EQ(std::tuple(Cours.GetArticle(1)->NumeroPonderation, Cours.GetArticle(1)->NumeroTypologie),
              std::tuple(1u, 2u));
    // Typology 0 means none and stays 0; only an ident that is not found leads to the default.
    EXPECT_EQ(Cours.GetArticle(2)->NumeroTypologie, 0u);
}

TEST_F(LectureDUnPlanning, UneReferenceInconnueEstSignaleeEtLeCoursCree) {
    std::string erreur = Planning.Lire(u"COURS", {CoursStocke{.Site = 44}.Octets()});
    // The message holds both the conversion that failed and its cause, the missing ident. The
    // course itself is kept.
    EXPECT_NE(erreur.find("Erreur conversion déserialisation TXiCours"), erreur.npos) << erreur;
    EXPECT_NE(erreur.find("Article inexistant TXiSite - IDENT = 44"), erreur.npos);
    EXPECT_EQ(Cours.NbArticles(), 1u);
}

TEST_F(LectureDUnPlanning, UnCoursSansAuteurSEcritUnCoursLocalNon) {
    ASSERT_EQ(Planning.Lire(u"COURS", {CoursStocke().Octets()}), "");
    // After three leading values, the record comes out with the very bytes that were read, so
    // nothing is lost or added on the way.
    EXPECT_EQ(Planning.EcrireTable(u"COURS"), Octets(OctetsStockes(1, 1, 0x69547241, CoursStocke().Octets())));

    Cours.CreerArticle({.Ident = 2, .Persistance = epLocale});
    // One local course is enough to make the writing of the table throw, although course 1 could
    // be written alone just before.
    EXPECT_THROW(Planning.EcrireTable(u"COURS"), EExceptionSerializationNetDonnee);
}

TEST_F(LectureDUnPlanning, UneAutreGrilleNoteLaNouvellePlaceDeChaqueCours) {
    ChangerDeGrille();
    // The week has places 0 to 39, so 40 is the first value past its end and stands for no place.
    constexpr Integer Nulle = 40;
    // After each course come the place, duration and domain expected. Place 44 is 2 x 20 + 4, so
    // Wednesday at 4; without Monday that is day 1, and 4 / 2 gives hour 2, hence 1 x 8 + 2 = 10.
    // Place 34 is Tuesday at 14, so hour 7, and two hours from there would pass the end at 8. A
    // placed course that loses its place loses its domain too, while the last one, never placed,
    // keeps it.
    const std::tuple<CoursStocke, Integer, Integer, TypeDomaine> cas[] = {
        {{1, Pose, 44, 2}, 10, 1, {3}},         // Wednesday, third hour
        {{2, Impose, 20, 1}, 0, 1, {3}},        // never shorter than a place
        {{3, Pose, 4, 2}, Nulle, 1, {}},        // Monday is a day off now
        {{4, Pose, 34, 4}, Nulle, 2, {}},       // it would end after the day
        {{5, APoser, 120, 30}, Nulle, 8, {3}},  // never longer than a day
    };
    for (const auto& [stocke, place, duree, domaine] : cas) {
        SCOPED_TRACE(stocke.Ident);
        ASSERT_EQ(Planning.Lire(u"COURS", {stocke.Octets()}), "");
        const TypeInfosPositionCours& infos = *Conversion.GetInfosDeReplacement(stocke.Ident);
        const TypeCours& cours = Cours.GetArticleOuErreur(stocke.Ident);
        EXPECT_EQ(std::tuple(infos.Place, infos.Etat, infos.Domaine), std::tuple(place, stocke.Etat, domaine));
        // Even a course that has found a new place stands at 40 in the table: the new place is
        // only noted in Conversion. The duration, however, is already converted.
        EXPECT_EQ(std::tuple(cours.Place, cours.Duree), std::tuple(Nulle, duree));
    }
}

TEST_F(LectureDUnPlanning, UneAutreGrilleConvertitLesLimitesEtLesHoraires) {
    Ressources.CreerArticle({.Ident = 1, .MaxHeuresJour = 8, .MaxHeuresHebdo = 100, .DemiJoursParSemaineMaximum = 12});
    auto& reglages = Planning.Xi<TXiPublicationSurInternet>();
    reglages.CreerArticle({.Ident = 1, .Nom = u"HorairesGrille", .Valeur = u"[0..3,29]"});
    ChangerDeGrille();

    ASSERT_EQ(Relire(u"RESSOURCE") + Relire(u"PUBLICATIONSURINTERNET"), "");

    const TypeRessource& professeur = Ressources.GetArticleOuErreur(1);
    // 8 places become 4. 100 would become 50 but is cut to the 40 places of the new week, and 12
    // half-days are cut to the 10 of five days.
    EXPECT_EQ(std::tuple(professeur.MaxHeuresJour, professeur.MaxHeuresHebdo, professeur.DemiJoursParSemaineMaximum),
              std::tuple(4, 40, 10));
    EXPECT_EQ(reglages.GetArticleOuErreur(1).Valeur, u"[0..1,4]");
}

TEST_F(LectureDUnPlanning, CeQuiNAPasDePlaceDansLAutreGrilleLaPerd) {
    // Refusing every place separates what a table does with a refusal from the arithmetic of the
    // conversion.
    struct SansPlace : Implemente<TObjetInterfacable, IConversionPlaces> {
        bool ConvertirPlace(Integer, Integer, Integer&, const TParametresTemps&) override { return false; }
        bool ConvertirIntervallePlaces(Integer&, Integer&, const TParametresTemps&) override { return false; }
    };
    auto& annulations = Planning.Xi<TXiAnnulationCours>();
    // Subject 1 and typology 1 are the numbers of the articles created first by the fixture, so
    // only the place can fail here.
    annulations.CreerArticle({.Ident = 1, .Place = 3, .Duree = 1, .NumeroMatiere = 1, .NumeroTypologie = 1});
    Planning.Xi<TXiAbsenceEleve>().CreerArticle(
        {.Ident = 1, .NumeroEleve = Planning.Xi<TXiEleve>().CreerArticle({.Ident = 5})});
    ChangerDeGrille();

    Publiee<IConversionPlaces> regles(Creer<SansPlace>());
    EXPECT_EQ(Relire(u"ANNULATIONCOURS"), "");
    // The two tables differ: a cancellation stays without a place and without an error, while an
    // absence is dropped and reported.
    EXPECT_TRUE(Relire(u".ABE").ends_with("Absence hors grille"));

    EXPECT_EQ(std::tuple(annulations.GetArticle(1)->Place, annulations.GetArticle(1)->Duree), std::tuple(40, 1));
    EXPECT_EQ(Planning.Xi<TXiAbsenceEleve>().NbArticles(), 0u);
}

TEST_F(LectureDUnPlanning, UneRessourceNeGardeQueLesChampsDeSonGenre) {
    Planning.Xi<TXiSite>().CreerArticle({.Ident = 9, .EstParDefaut = true});
    // Every genre starts with the same fields filled, so any difference found afterwards comes
    // from the reading.
    for (TypeGenreRessource genre : {Professeur, TD, Classe, Salle})
        Ressources.CreerArticle({.Ident = 1u + genre,
                                 .HorsEnseignement = true,
                                 .Genre = genre,
                                 .Telephone = {.Portable = {u"+32"}},
                                 .Couleur = 7});

    ASSERT_EQ(Relire(u"RESSOURCE"), "");

    auto lue = [&](TypeGenreRessource AGenre) {
        // The lookup goes by ident, because the table was emptied and filled again and its numbers
        // need not be the same.
        const TypeRessource& r = Ressources.GetArticleOuErreur(Ressources.NumeroDIdent(1u + AGenre));
        return std::tuple(r.HorsEnseignement, r.Telephone.Portable.Indicatif, r.Couleur, r.NumeroSite);
    };
    // A field foreign to the genre returns to its default: gray for the colour, false or empty for
    // the others. The telephone code that the teacher keeps loses its "+".
    EXPECT_EQ(lue(Professeur), std::tuple(false, u"32", clGray, 0u));
    EXPECT_EQ(lue(TD), std::tuple(true, u"", 7, 0u));
    EXPECT_EQ(lue(Classe), std::tuple(false, u"", 7, 0u));
    // A room stored without a site receives the default one, number 1; the other genres stay at 0.
    EXPECT_EQ(lue(Salle), std::tuple(false, u"", clGray, 1u));
}

TEST_F(LectureDUnPlanning, LesAdressesDUneAncienneSalleDeviennentSesAppariteurs) {
    // A fixed letter makes the password predictable and shows the length asked for, 8.
    struct Generateur : Implemente<TObjetInterfacable, IGenerateurMotDePasse> {
        Chaine MotDePasseAleatoire(Cardinal ALongueur) override { return Chaine(ALongueur, u'x'); }
    };
    TSingletonDictionnaireExtensions::Objet().AjouterExtension(IGenerateurMotDePasse::Id, Creer<Generateur>());
    Cardinal salle = Ressources.CreerArticle({.Ident = 1, .Genre = Salle}),
             autre = Ressources.CreerArticle({.Ident = 2, .Genre = Salle});

    // Blank pieces between semicolons create nobody, so a is person 1 and bob person 2.
    CreerLogisticiensDepuisEmails(*Planning.Base, u"a@x;bob@y; ;", salle);
    // The space is trimmed and bob@z meets the existing login bob: person 2 keeps the address
    // bob@y and gains the second room.
    CreerLogisticiensDepuisEmails(*Planning.Base, u" bob@z", autre);
    // The dictionary is shared by the whole program, so the generator must not remain there for
    // later tests.
    TSingletonDictionnaireExtensions::Objet().SupprimerExtension(IGenerateurMotDePasse::Id);

    const TypePersonnel& bob = Planning.Xi<TXiPersonnel>().GetArticleOuErreur(2);
    EXPECT_EQ(std::tuple(bob.Nom, bob.Email, bob.IdentifiantConnexion, bob.MotDePasse),
              std::tuple(u"bob", u"bob@y", u"bob", u"xxxxxxxx"));
    EXPECT_EQ(Planning.Xi<TXiRelationLogisticienSalle>().SallesDuLogisticien(2), (TableauCardinal{salle, autre}));
}

TEST(AnciensApports, IlsSontLusEtLeursFautesSignalees) {
    // Both tables read here belong to old bases only, hence a version 7.
    PlanningStocke planning({7, 0, 7, 0});
    planning.Xi<TXiMatiere>().CreerArticle({.Ident = 50});
    planning.Xi<TXiRessource>().CreerArticle({.Ident = 60});

    // An error is reported, yet contribution 3 is kept: the next reading refers to it and
    // succeeds. The last one names 4, which does not exist.
    EXPECT_TRUE(planning.Lire(u"APPORTMATIERE", {OctetsStockes(3, 10, 50, Byte(1), 60, 0)})
                    .ends_with("Plus d'apport de classe dans RelationApportMatiere"));
    EXPECT_EQ(planning.Lire(u"RELATIONAPPORTPERIODE", {OctetsStockes(1, 60, 3, 99, 2, true)}), "");
    EXPECT_TRUE(planning.Lire(u"RELATIONAPPORTPERIODE", {OctetsStockes(2, 60, 4, 0, 0, true)})
                    .ends_with("Table obsolète et supprimée\nArticle inexistant TXiApportMatiere - IDENT = 4"));
}
