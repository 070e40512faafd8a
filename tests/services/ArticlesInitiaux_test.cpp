// The initial articles that the local services make in a new base.
#include <gtest/gtest.h>

#include "Dossier.h"
#include "netbase/forms/FichiersDeLaDoublure.h"
#include "netbase/forms/PlanningStocke.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/tables/courses/TableSy_MotifAnnulation.h"
#include "objects/tables/courses/TableSy_Ponderation.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "objects/tables/documents/TableSy_Entete.h"
#include "objects/tables/documents/TableSy_SMSType.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/establishment/TableSy_GenreEtablissement.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"
#include "objects/tables/students/TableSy_MotifAbsence.h"
#include "services/ProxiesServicesLocauxSy.h"
#include "users/BaseUtilisateursDEssai.h"

namespace {

// A line for each node, in the order of their creation.
std::vector<std::string> Arbre(const TXiPublicationSurInternet& ANoeuds) {
    std::map<Cardinal, Chaine> chemins;
    std::vector<std::string> lignes;
    for (Cardinal numero : ANoeuds.NumerosDansLOrdreDesIdents()) {
        const TypePublicationSurInternet& noeud = ANoeuds.GetArticleOuErreur(numero);
        Chaine& chemin = chemins[noeud.Ident] =
            Formater(u"%s/%s:%d", chemins[noeud.IdentPere], noeud.Nom, noeud.Indice);
        bool deLaBase = noeud.Nom == u"NomEtablissement" || noeud.Nom.starts_with(u"Horaires");
        lignes.push_back(EnUtf8(
            Formater(u"%s type %d = %s", chemin, Integer(noeud.TypeVariable), deLaBase ? u"" : noeud.ValeurParDefaut)));
    }
    return lignes;
}

struct ArticlesInitiaux : testing::Test {
    explicit ArticlesInitiaux(Octets AVersion = {10, 0, 5, 0}) : Planning(std::move(AVersion)) {
        Planning.NetBase->SetProxiesLocaux(
            std::make_unique<TProxiesServicesLocauxSy>(*Planning.Base, *Planning.NetBase));
        Assurer();
    }
    void Assurer(bool AInterdireCreation = false) {
        Planning.Base->CreerArticlesInitiaux(Table<TXiPublicationSurInternet>, AInterdireCreation);
    }
    void Changer(Cardinal ANumero, auto AChanger) {
        TypePublicationSurInternet noeud = Noeuds.GetArticleOuErreur(ANumero);
        AChanger(noeud);
        Noeuds.Modifier(ANumero, noeud);
    }
    Cardinal Ajouter(TypePublicationSurInternet ANoeud) { return Noeuds.IdentDeNumero(Noeuds.Creer(ANoeud)); }

    DossierDEssai Dossier;
    PlanningStocke Planning;
    TXiPublicationSurInternet& Noeuds = Planning.Xi<TXiPublicationSurInternet>();
};

struct ArticlesInitiauxDeLaVersion9 : ArticlesInitiaux {
    ArticlesInitiauxDeLaVersion9() : ArticlesInitiaux({9, 0, 0, 0}) {}
};

}  // namespace

TEST_F(ArticlesInitiaux, UneBaseNeuveALArbreDeLaDoublure) {
    ExecuterDoublure("ecrire --source socle socle.syv");
    PlanningStocke doublure;
    ASSERT_EQ(doublure.Charger(FichierDeLaDoublure("socle.syv")), "");
    const auto& siens = doublure.Xi<TXiPublicationSurInternet>();

    std::vector<std::string> notre = Arbre(Noeuds), sien = Arbre(siens);
    ASSERT_EQ(notre.size(), 1639u);
    ASSERT_EQ(sien.size(), 1639u);
    for (Cardinal i = 0; i < notre.size(); ++i) {
        ASSERT_EQ(notre[i], sien[i]);
        const TypePublicationSurInternet &noeud = *Noeuds.GetArticle(i + 1), &autre = *siens.GetArticle(i + 1);
        EXPECT_TRUE(!noeud.Modifie && noeud.Valeur == noeud.ValeurParDefaut) << notre[i];
        EXPECT_TRUE(autre.Modifie || noeud.Publie == autre.Publie) << notre[i];
    }

    Octets avant = Planning.EcrireTable(u"PUBLICATIONSURINTERNET");
    Assurer();
    EXPECT_TRUE(Planning.EcrireTable(u"PUBLICATIONSURINTERNET") == avant);
}

TEST_F(ArticlesInitiaux, LArbreRetrouveSaFormeMaisGardeCeQuiAEteChoisi) {
    Cardinal enseignants = Noeuds.NumeroCategorie(0, u"Espace", 0), etudiants = Noeuds.NumeroCategorie(0, u"Espace", 1);
    Changer(Noeuds.NumeroNoeud(enseignants, u"Theme"), [](auto& N) { N.Valeur = u"1", N.Modifie = true; });
    Changer(Noeuds.NumeroNoeud(etudiants, u"Theme"), [](auto& N) { N.Valeur = u"1", N.Publie = false; });
    Changer(Noeuds.NumeroNoeud(etudiants, u"NombreOnglets"), [](auto& N) { N.TypeVariable = TypeHttpString; });
    for (Cardinal pere = enseignants, i = 0; i < 4; ++i)
        pere = Ajouter({.IdentPere = pere, .Nom = u"Ancien"});

    Assurer(true);
    EXPECT_EQ(Noeuds.NbArticles(), 1639u + 4);
    Assurer();

    EXPECT_EQ(Noeuds.NbArticles(), 1639u - 1);
    EXPECT_EQ(Noeuds.LireCardinal(enseignants, u"Theme"), 1u);
    EXPECT_EQ(Noeuds.LireCardinal(etudiants, u"Theme"), 11u);
    EXPECT_TRUE(Noeuds.GetArticle(Noeuds.NumeroNoeud(etudiants, u"Theme"))->Publie);
}

TEST_F(ArticlesInitiauxDeLaVersion9, UnModeDAffichageChoisiDevientUnParametre) {
    Cardinal genre = Noeuds.CategorieGenreAffichage(0, 2, 1);
    Ajouter({.IdentPere = genre,
             .Nom = u"ModeAffichage",
             .TypeVariable = TypeHttpEnsemble,
             .Valeur = u"[0,2]",
             .Modifie = true});
    Assurer();
    EXPECT_EQ(Noeuds.LireEnsembleCardinal(genre, u"ParametreAffichage"), (TypeEnsembleCardinal{2, 3}));
    EXPECT_EQ(Noeuds.NumeroNoeud(genre, u"ModeAffichage"), 0u);
}

TEST_F(ArticlesInitiaux, SeuleUneTableVideRecoitLesCivilites) {
    auto& civilites = Planning.Xi<TXiCivilite>();
    Planning.Base->CreerArticlesInitiaux(Table<TXiCivilite>, true);
    EXPECT_EQ(civilites.NbArticles(), 0u);

    Planning.Base->CreerArticlesInitiaux(Table<TXiCivilite>, false);
    EXPECT_EQ(civilites.GetArticleOuVide(3).Nom, u"Mme");

    civilites.Supprimer(2);
    Planning.Base->CreerArticlesInitiaux(Table<TXiCivilite>, false);
    EXPECT_EQ(civilites.NbArticles(), 2u);
}

// The number of articles of each table, in a new base, in the apprenticeship mode, for an administrator.
TEST_F(ArticlesInitiaux, ChaqueTableALesSiensUneSeuleFois) {
    struct Administrateur : BaseUtilisateursDEssai {
        Administrateur() { GetGestionUtilisateurConnecte()->SetUtilisateurConnecte(AutoriseModif, 0, 11, 0); }
        void TestBody() override {}
    } connecte;
    Planning.Base->Parametres<TParametresConfiguration>().ActivationCFA = true;
    const std::pair<CleTable, Cardinal> tables[] = {
        {Table<TXiCivilite>, 3},         {Table<TXiTypologieCours>, 5},
        {Table<TXiCalendrier>, 1},       {Table<TXiGenreEtablissement>, 3},
        {Table<TXiPonderation>, 13},     {Table<TXiMotifAnnulation>, 1},
        {Table<TXiMotifAbsence>, 11},    {Table<TXiEntete>, 1},
        {Table<TXiStatutProfesseur>, 6}, {Table<TXiFamille>, 1},
        {Table<TXiSousFamille>, 5},      {Table<TXiSMSType>, 1},
    };
    for (int fois = 0; fois < 2; ++fois) {
        for (const auto& [table, nombre] : tables) {
            Planning.Base->CreerArticlesInitiaux(table, false);
            EXPECT_EQ(Planning.Base->TableDeClasse(table)->NbArticles(), nombre);
        }
    }
    EXPECT_TRUE(Planning.Xi<TXiCalendrier>().CalendrierParDefaut());
    EXPECT_EQ(
        Planning.Xi<TXiStatutProfesseur>().GetArticleOuErreur(Planning.Xi<TXiStatutProfesseur>().StatutParDefaut()).Nom,
        u"PEG");
}
