#include <gmock/gmock.h>

#include "objects/PlanningDEssai.h"
#include "objects/engine/ErreursXi.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/courses/TableSy_ModeleCours.h"
#include "objects/tables/courses/TableSy_ProtectionCours.h"
#include "objects/tables/courses/TableSy_RelationParenteCours.h"
#include "objects/tables/resources/TableSy_Site.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"

namespace {

using testing::ElementsAre;

struct TablesCours : testing::Test, PlanningDEssai {
    TXiCours& Cours = Xi<TXiCours>();
};

TEST(EtatCours, PrioritesEtAnciensEtats) {
    const TypeEtatCours croissants[] = {NonPlacable, Impose, TjsPose, Pose, APoser, EnEchec};
    for (std::size_t a = 0; a < 6; ++a) {
        for (std::size_t b = 0; b < 6; ++b)
            EXPECT_EQ(EtatCoursPrioritaire(croissants[a], croissants[b]), croissants[std::max(a, b)]);
    }
    std::vector<TypeEtatCours> etats;
    for (Byte ancien : {0, 1, 2, 3, 4, 200})
        etats.push_back(EtatCoursAvant_10_0_0EnEtatCours(TypeEtatCoursAvant_10_0_0(ancien)));
    EXPECT_THAT(etats, ElementsAre(EnEchec, Impose, Pose, APoser, NonPlacable, NonPlacable));
    EXPECT_EQ(TexteEnumeration(TjsPose), u"Toujours posé");
    EXPECT_EQ(TexteEnsemble(TypeEnsembleCompactabilite{NonEvaluable, NonIdentique}), u"NonIdentique, NonEvaluable");
}

TEST(MemoCours, Formes) {
    const struct {
        VueChaine Texte;
        TypeModeMemo Mode;
        Cardinal Ligne;
        VueChaine Attendu;
        bool Coupe = false;
    } tous[] = {
        {u"a\r\nb\n\rc\nd\re", MemoSurUneLigne, 0, u"a|b|c|d|e"},
        {u"a\r\n\r\nb", MemoSurUneLigne, 0, u"a|||b"},  // the LF CR in the middle goes first
        {u"a\nb", MemoPremiereLigne, 0, u"a", true},
        {u"\rb\nc", MemoPremiereLigne, 0, u"", true},
        {u"a b", MemoPremiereLigne, 0, u"a b"},
        {u"a\r\nb\rc", MemoLigneDeRang, 2, u"c"},
        {u"a\n\rb", MemoLigneDeRang, 1, u""},
        {u"a\nb\n", MemoLigneDeRang, 2, u"a\nb\n"},
        {u"", MemoLigneDeRang, 0, u""},
        {u"a\nb", MemoTelQuel, 0, u"a\nb"},
    };
    for (const auto& cas : tous) {
        bool coupe = !cas.Coupe;
        EXPECT_EQ(FormaterTexteMemo(cas.Texte, cas.Mode, u"|", cas.Ligne, &coupe), cas.Attendu) << &cas - tous;
        EXPECT_EQ(coupe, cas.Coupe) << &cas - tous;
    }
}

TEST_F(TablesCours, MemoDUnCours) {
    Cardinal sansMemo = AjouterCours();
    Cardinal memo = Ajouter<TXiMemoCours>({.Texte = u"Amphi\r\n\r\nApporter le poly\r\n"});
    Cardinal cours = AjouterCours([&](TypeCours& ACours) { ACours.NumeroMemo = memo; });
    EXPECT_EQ(Cours.NombreLignesMemo(cours), 3);
    EXPECT_EQ(Cours.TexteMemo(cours, MemoLigneDeRang, {}, 2), u"Apporter le poly");
    EXPECT_EQ(Cours.NombreLignesMemo(sansMemo), 0);
    EXPECT_EQ(Cours.TexteMemo(99, MemoTelQuel), u"");
}

TEST_F(TablesCours, CoursEtModeleNouveaux) {
    Cardinal site = Ajouter<TXiSite>({.Nom = u"Nord", .EstParDefaut = true});
    Xi<TXiPonderation>().NumeroPonderationUnite = Ajouter<TXiPonderation>(Nouveau<TXiPonderation>());
    TypeGrilleTemps grille = Base->Parametres<TParametresTemps>().Grille();

    TypeCours cours = Nouveau<TXiCours>();
    EXPECT_EQ(std::tie(cours.ParenteCours, cours.Etat), std::tuple(CoursSimple, APoser));
    EXPECT_EQ(cours.Place, grille.DernierePlaceGrille() + 1);
    EXPECT_EQ(std::tie(cours.NumeroPonderation, cours.NumeroPonderationT2, cours.NumeroSite), std::tuple(2u, 2u, 0u));
    EXPECT_NO_THROW(Ajouter<TXiCours>(cours));
    cours.NumeroMatiere = 0;
    EXPECT_THROW(Ajouter<TXiCours>(cours), EExceptionReferencementInvalide);

    EXPECT_EQ(Nouveau<TXiModeleCours>().NumeroSite, site);
    EXPECT_NO_THROW(Ajouter<TXiModeleCours>(Nouveau<TXiModeleCours>()));
    EXPECT_EQ(Nouveau<TXiTypologieCours>().Duree, 2);
}

TEST_F(TablesCours, CeQueDitLEtat) {
    const std::tuple<TypeEtatCours, bool, bool> tous[] = {{EnEchec, false, false}, {Impose, true, true},
                                                          {TjsPose, true, true},   {Pose, true, false},
                                                          {APoser, false, false},  {NonPlacable, false, false}};
    for (auto [etat, place, fige] : tous) {
        TypeCours record = Nouveau<TXiCours>();
        record.Etat = etat;
        record.DomaineCours = {1};
        record.DomainePotentiel = {2};
        Cardinal cours = Ajouter<TXiCours>(record);
        EXPECT_EQ(Cours.EstPlace(cours), place);
        EXPECT_EQ(Cours.EstPlacementFige(cours), fige);
        EXPECT_EQ(Cours.DomaineEffectif(cours), TypeDomaine{place ? 1u : 2u});
    }
    EXPECT_FALSE(Cours.EstCoursPere(99));  // though all zeros read as a parent
    EXPECT_THAT(Cours.CopiesDuCours(0), ElementsAre());
}

TEST_F(TablesCours, LOperationExterieureLEmporte) {
    struct Temoin : THookXi {
        using THookXi::THookXi;
        bool AvantModification(Cardinal, const void*, const void*) override { return ++Nombre < 2; }
        int Nombre = 0;
    } temoin(Cours);
    Cardinal cours = AjouterCours();
    Cours.ReecrireCours(cours);
    EXPECT_EQ(temoin.Nombre, 0);

    bool exterieure = Cours.DebuterOperationUtilisateur(TO_CoursPlacement, dmRessource, 4);
    Cours.TerminerOperationUtilisateur(Cours.DebuterOperationUtilisateur(TO_CoursSuppression, dmUtilisateur, 5));
    auto operation =
        std::tie(Cours.TypeOperationEnCours, Cours.GenreModifiantOperation, Cours.NumeroModifiantOperation);
    EXPECT_EQ(operation, std::tuple(TO_CoursPlacement, dmRessource, 4u));

    Cours.ReecrireCours(cours);
    Cours.ReecrireCours(99);
    EXPECT_NO_THROW(Cours.ReecrireCours(cours));  // refused
    EXPECT_EQ(temoin.Nombre, 2);

    Cours.TerminerOperationUtilisateur(exterieure);
    EXPECT_EQ(operation, std::tuple(TO_OperationNulle, dmRessource, 0u));
}

TEST_F(TablesCours, RessourcesDesCours) {
    const auto& relations = Xi<TXiRelationCours>();
    Cardinal salle = AjouterRessource(Salle), professeur = AjouterRessource(Professeur);
    Cardinal pere = AjouterCours([](TypeCours& ACours) { ACours.ParenteCours = CoursPere; });
    Cardinal cours = AjouterCours(), autre = AjouterCours();
    Cardinal sansSemaine = AjouterAuCours(autre, salle, {53});
    Cardinal automne = AjouterAuCours(cours, salle, {1, 2});
    Cardinal printemps = AjouterAuCours(cours, salle, {30});
    Cardinal duProfesseur = AjouterAuCours(cours, professeur, {2, 30});
    Cardinal duPere = AjouterAuCours(pere, salle, {1});

    EXPECT_THAT(relations.RelationsDuCoursSurDomaine(cours, {Professeur, Salle}, {2}),
                ElementsAre(duProfesseur, automne));
    EXPECT_THAT(relations.RelationsDuCoursSurDomaine(cours, {Salle}, {30}), ElementsAre(printemps));
    EXPECT_THAT(relations.RelationsDuCoursDeGenre(autre, Salle), ElementsAre(sansSemaine));
    EXPECT_THAT(relations.RelationsDeLaRessource(salle), ElementsAre(duPere, automne, printemps));
    EXPECT_THAT(relations.CoursDeLaRessource(salle), ElementsAre(cours, cours, autre));
    EXPECT_EQ(relations.RelationUniqueRessourceCours(cours, salle), 0u);
    EXPECT_EQ(relations.RelationUniqueRessourceCours(cours, professeur), duProfesseur);
    EXPECT_EQ(relations.DomaineRessourceCours(cours, salle), (TypeDomaine{1, 2, 30}));
    EXPECT_THAT(relations.RelationsEtDomainesRessourceCours(cours, salle),
                ElementsAre(TypeCardinalDomaine{automne, {1, 2}}, TypeCardinalDomaine{printemps, {30}}));
}

TEST_F(TablesCours, UnFilsNAQuUnPere) {
    const auto& parentes = Xi<TXiRelationParenteCours>();
    Cardinal pere = AjouterCours(), aine = AjouterCours(), cadet = AjouterCours();
    Ajouter<TXiRelationParenteCours>({.NumeroCoursPere = pere, .NumeroCoursFils = cadet});
    Ajouter<TXiRelationParenteCours>({.NumeroCoursPere = pere, .NumeroCoursFils = aine});
    EXPECT_THAT(parentes.CoursFils(pere), ElementsAre(aine, cadet));
    EXPECT_EQ(parentes.CoursPere(cadet), pere);
    EXPECT_EQ(parentes.CoursPere(pere), 0u);
    EXPECT_THROW(Ajouter<TXiRelationParenteCours>({.NumeroCoursPere = aine, .NumeroCoursFils = cadet}),
                 EExceptionCreationImpossible);
}

TEST_F(TablesCours, UnUtilisateurNEstPasLeGroupeDeMemeNumero) {
    Cardinal cours = AjouterCours();
    auto proteger = [&](TypeAdministre APar) {
        return Ajouter<TXiProtectionCours>({.NumeroCours = cours, .Administre = APar});
    };
    Ajouter<TXiCopieUtilisateur>({});
    Ajouter<TXiCopieUtilisateur>({});
    proteger({User, 2});
    proteger({User, 1});
    EXPECT_THROW(proteger({User, 1}), EExceptionCreationImpossible);
    EXPECT_THROW(proteger({Grp, 1}), EExceptionReferencementInvalide);
    Ajouter<TXiCopieGroupeUtilisateur>({});
    Cardinal duGroupe = proteger({Grp, 1});

    const auto& protections = Xi<TXiProtectionCours>();
    EXPECT_THAT(protections.UtilisateursDuCours(cours), ElementsAre(2, 1));
    EXPECT_THAT(protections.GroupesDuCours(cours), ElementsAre(1));
    EXPECT_THAT(protections.ProtectionsDeLAdministre({Grp, 1}), ElementsAre(duGroupe));
}

TEST_F(TablesCours, PonderationsEtTypologies) {
    auto& ponderations = Xi<TXiPonderation>();
    Cardinal unite = ponderations.NumeroPonderationUnite;
    Cardinal unSurUn = Ajouter<TXiPonderation>({.Numerateur = 1, .Denominateur = 1});
    Cardinal tiers = Ajouter<TXiPonderation>({.Numerateur = 1, .Denominateur = 3});
    Cardinal nulle = Ajouter<TXiPonderation>({.Numerateur = 5});
    EXPECT_THAT(ponderations.ParValeur.TousLesNumeros(), ElementsAre(nulle, tiers, unite, unSurUn));
    EXPECT_EQ(ponderations.ParValeur.Chercher({.Numerateur = 20, .Denominateur = 60}), tiers);
    EXPECT_FALSE(ponderations.EstModifiable(unite));
    EXPECT_TRUE(ponderations.EstSupprimable(unSurUn));
    ponderations.Vider();
    EXPECT_TRUE(ponderations.EstSupprimable(unite));

    const auto& typologies = Xi<TXiTypologieCours>();
    EXPECT_TRUE(typologies.EstTypologieRenseignee(Ajouter<TXiTypologieCours>({.Nom = u"TP"})));
    EXPECT_FALSE(typologies.EstTypologieRenseignee(typologies.NumeroTypologieAucune));
    EXPECT_FALSE(typologies.EstTypologieRenseignee(99));
}

}  // namespace
