// Resources with all that belongs to them: made, changed and deleted.
#include "interfaces/resources/ServiceSy_Ressource.h"

#include <random>

#include "interfaces/results/ResultatBaseSy.h"
#include "objects/parameters/ParametresSy_IndispoParDefaut.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/curricula/TableSy_RelationRessourceMatiere.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"
#include "objects/tables/resources/TableSy_LibelleClasse.h"
#include "objects/tables/resources/TableSy_ProtectionRessource.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "rules/resources/Requetes_Classes.h"
#include "rules/resources/Requetes_LiensPartie.h"
#include "services/PlanningAvecServices.h"
#include "users/BaseUtilisateursDEssai.h"

namespace {

// Fixture for tests that change a planning through IServiceRessource and then read its tables
// directly. The helpers turn results into short strings, so that one comparison covers a whole
// outcome: Refus gives the class name of the refusal, Indisponibilites the stored time ranges.
// Refus also compares Etat() before and after, so each refusal that passes through it is checked
// for leaving the planning as it was.
struct Ressources : PlanningAvecServices {
    // Its label, or "" when it is done.
    std::string Refus(const std::function<void()>& AAction) const {
        // Taken before the action runs, since the catch block needs a state from before the
        // refusal to compare with.
        std::string avant = Etat();
        try {
            AAction();
            return "";
        } catch (const EResultat& refus) {
            // A refusal must undo whatever the action had already written. Other exception types
            // aren't caught here and fail the test.
            EXPECT_EQ(Etat(), avant);
            return refus.GetResultat().Exiger<IAvecMetaInfoClasse>()->GetMetaInfoClasse().Nom;
        }
    }
    // The number comes back through the last argument. A refused creation throws, so a caller gets
    // a number only when the service accepted the part.
    Cardinal CreerTD(Cardinal APartition, const Chaine& ANom) {
        Cardinal numero = 0;
        Service->CreerRessource(TD, u"", ANom, u"", APartition, true, 0, 0, numero);
        return numero;
    }
    Cardinal PartitionDe(Cardinal APartie) const {
        return Xi<TXiRelationRessourcePartition>().PartitionDeLaRessource(APartie);
    }
    // Each range is written as "first-last[weeks] " with a trailing space, which the expected
    // strings must repeat; a resource without ranges gives "". Wishes (GRVoeu) are left out by the
    // genre in the key.
    std::string Indisponibilites(Cardinal ARessource) const {
        std::string plages;
        const auto& table = Xi<TXiDisponibiliteRessource>();
        for (Cardinal numero :
             table.ParRessourceGenre.ListeNumeros({.Genre = GRDisponibilite, .NumeroRessource = ARessource})) {
            const auto& a = *table.GetArticle(numero);
            plages += EnUtf8(Formater(u"%d-%d%s ", a.PlaceDebut, a.PlaceFin, a.DomaineDisponibilite.ToString()));
        }
        return plages;
    }

    // This member hides the base's template of the same name, hence the qualified call; tests of
    // this fixture write Service-> without choosing an interface.
    const Ref<IServiceRessource> Service = PlanningAvecServices::Service<IServiceRessource>();
};

// Creating a part has side effects beyond its own row: it joins the class of its partition, is
// linked to parts of another partition, and has a class label.
TEST_F(Ressources, UnTDRejointSaClasseEtSesVoisins) {
    Cardinal groupes = Ajouter<TXiPartition>({.Nom = u"Groupes", .NumeroClasse = L1});
    Cardinal td = CreerTD(groupes, u"G1");
    EXPECT_TRUE(TRequetesClasses(*Base).ListePartiesDeLaClasse(L1).Contains(td));
    TRequetesLiensPartie liens(*Base);
    EXPECT_TRUE(liens.SontLiees(td, A1) && liens.SontLiees(td, A2));
    // Latin belongs to the same class but to its partition without a name, and B1 to another
    // class. Neither is linked to the new part.
    EXPECT_FALSE(liens.SontLiees(td, Latin) || liens.SontLiees(td, B1));
    EXPECT_TRUE(Xi<TXiLibelleClasse>().LibelleDeLaClasse(td));
    EXPECT_EQ(Lire<TXiPartition>(groupes).CouleurParties, 0x808000);
    EXPECT_EQ(Lire<TXiPartition>(PartitionDe(A1)).CouleurParties, 0x800080);

    // Names are compared without regard to case inside a partition, so "g1" collides with "G1".
    // Partition 0 is refused as well, because a part needs a partition to belong to.
    EXPECT_EQ(Refus([&] { CreerTD(groupes, u"g1"); }), "TResultatBaseCreationImpossible");
    EXPECT_EQ(Refus([&] { CreerTD(0, u"G2"); }), "TResultatBaseCreationImpossible");
    EXPECT_TRUE(CreerTD(PartitionDe(A1), u"G1"));  // another partition

    Cardinal copie = 0;
    Service->AjouterDisponibilite(td, 3, 5, {1, 2}, GRVoeu);
    // The target partition belongs to L2 and has no G1 yet, so the copy keeps its name. It takes
    // the wish along and becomes a part of L2, the class of the target, not of the source.
    Service->Dupliquer(td, PartitionDe(B1), copie);
    EXPECT_EQ(Lire<TXiRessource>(copie).Nom, u"G1");
    EXPECT_EQ(Xi<TXiDisponibiliteRessource>().DisponibilitesSurDomaine(copie, DomaineAnnee).size(), 1u);
    EXPECT_TRUE(TRequetesClasses(*Base).ListePartiesDeLaClasse(L2).Contains(copie));
}

TEST_F(Ressources, LesTDCreesParDizainesSautentLesNomsPris) {
    TableauCardinal crees;
    Numeros partitions = {PartitionDe(A1), PartitionDe(B1)};
    // Takes number 02 in the first partition before the series is created, so that the numbering
    // has something to skip.
    CreerTD(partitions[0], u"L TD 02");
    // Two parts are asked for in each partition, with ## standing for the number. A false result
    // means that there is no failure to report.
    EXPECT_FALSE(Service->CreationAutomatiqueTDOptions(false, true, false, false, u"C##", u"TD ##", 2, partitions, true,
                                                       1, OOT_AnnulerSiErreur, crees));
    std::string noms;
    for (Cardinal numero : crees)
        noms += EnUtf8(Lire<TXiRessource>(numero).Nom + u'/' + Lire<TXiRessource>(numero).Code + u' ');
    // The first partition gets 01 and 03 because 02 is taken, and the code follows the number of
    // the name: C03, not C02. Numbering starts again at 01 in the second partition, where 02 is
    // free. The numbers in crees come in the order of the partitions.
    EXPECT_EQ(noms, "L TD 01/C01 L TD 03/C03 L TD 01/C01 L TD 02/C02 ");
}

// The relation between a class and its part holds copies of the part's name and code. Each way of
// renaming has to update these copies too, or the two tables would disagree.
TEST_F(Ressources, LesRelationsGardentLeNom) {
    Service->ModifierNom(A1, u"Nouveau");
    Service->ModifierCode(A1, u"N");
    TypeRessource ressource = Lire<TXiRessource>(A1);
    EXPECT_EQ(ressource.Nom, u"Nouveau");
    const auto& relations = Xi<TXiRelationRessources>();
    Cardinal relation = relations.RelationDesRessources(L1, A1);
    EXPECT_EQ(relations.GetArticle(relation)->NomRessource2, u"Nouveau");
    EXPECT_EQ(relations.GetArticle(relation)->CodeRessource2, u"N");

    // Genre and Ident are changed on purpose along with the name: Modifier must take the name and
    // leave the genre of the stored resource alone.
    ressource.Genre = Salle;
    ressource.Ident = 99;
    ressource.Nom = u"Encore";
    Service->Modifier(A1, ressource);
    EXPECT_EQ(Lire<TXiRessource>(A1).Genre, TD);
    EXPECT_EQ(relations.GetArticle(relation)->NomRessource2, u"Encore");
    EXPECT_EQ(Refus([&] { Service->ModifierNom(A2, u"Encore"); }), "");  // the codes differ
    // What must be unique is the pair of name and code. A1 is now Encore/N; A2 could take the name
    // Encore while its code differed, but the code N would make both pairs equal.
    EXPECT_EQ(Refus([&] { Service->ModifierCode(A2, u"N"); }), "TResultatBaseCreationImpossible");
    EXPECT_EQ(Refus([&] { Service->ModifierNom(A2, u""); }), "TResultatBaseCreationImpossible");
    // The same rules must hold when name and code arrive together through Modifier: an empty name
    // is refused, and so is the pair Encore/N that A1 has. A2 is read again each time, so that
    // each attempt starts from its stored values.
    for (VueChaine nom : {u"", u"Encore"}) {
        ressource = Lire<TXiRessource>(A2);
        ressource.Nom = nom;
        ressource.Code = u"N";
        EXPECT_EQ(Refus([&] { Service->Modifier(A2, ressource); }), "TResultatBaseCreationImpossible") << EnUtf8(nom);
    }
}

TEST_F(Ressources, UneSalleSuitSonGroupe) {
    // Adds or removes places 4 to 6 on the days from 0 to ADernierJour, and returns the three
    // counters as {processed, partial, protected}, so that a single comparison checks them all.
    auto modifier = [&](bool AAjout, const Numeros& ASalles, Integer ADernierJour, TypeDomaine ASemaines) {
        Integer traites = 0, partiels = 0, proteges = 0;
        if (AAjout)
            Service->AjouterUneDisponibiliteAuTableau(ASalles, GRDisponibilite, ASemaines, 0, ADernierJour, 4, 6,
                                                      traites, partiels, proteges, OOT_AnnulerSiErreur);
        else
            Service->EnleverUneDisponibiliteDuTableau(ASalles, GRDisponibilite, ASemaines, 0, ADernierJour, 4, 6,
                                                      traites, partiels, proteges, OOT_AnnulerSiErreur);
        return std::array{traites, partiels, proteges};
    };
    // Week 1 is locked from here on, so requests that include it can take effect in their other
    // weeks only.
    Base->Parametres<TParametresTemps>().DomaineVerrouillage = TypeDomaine{1};
    // Week 2 is open, and still nothing is stored: a room can't become unavailable at a time when
    // its group isn't. The room is counted as partial.
    EXPECT_EQ(modifier(true, {Labo1}, 0, {1, 2}), (std::array{0, 1, 0}));
    EXPECT_EQ(Indisponibilites(Labo1), "");
    // With the group in the same call both are accepted, although the room is listed before its
    // group. The locked week 1 is dropped without making them partial.
    EXPECT_EQ(modifier(true, {Labo1, Labos}, 1, {1, 2, 3}), (std::array{2, 0, 0}));
    // A day has 20 places, so places 4 to 6 of day 1 are stored as 20 + 4 = 24 to 20 + 6 = 26.
    EXPECT_EQ(Indisponibilites(Labo1), "4-6[2..3] 24-26[2..3] ");
    // Three days are asked for but the group is unavailable on days 0 and 1 only. Day 2, which
    // would be 44-46, is left out, and the room counts as partial.
    EXPECT_EQ(modifier(true, {Labo2}, 2, {2}), (std::array{0, 1, 0}));
    EXPECT_EQ(Indisponibilites(Labo2), "4-6[2] 24-26[2] ");

    EXPECT_EQ(modifier(false, {Labos}, 0, {2, 3}), (std::array{0, 0, 0}));  // its rooms hold it back
    // Labo 1 is freed in weeks 2 and 3. The group can then give up week 3 but not week 2, in which
    // Labo 2 is still unavailable. The counters show one resource processed, though the group
    // loses a week too.
    EXPECT_EQ(modifier(false, {Labos, Labo1}, 0, {2, 3}), (std::array{1, 0, 0}));
    EXPECT_EQ(Indisponibilites(Labo1), "24-26[2..3] ");
    EXPECT_EQ(Indisponibilites(Labos), "4-6[2] 24-26[2..3] ");          // Labo 2 still is
    EXPECT_EQ(modifier(true, {Labos}, 1, {1}), (std::array{0, 1, 0}));  // all locked

    Service->ModifierEffectifSaisi(Labos, 20);
    // A room may not hold fewer than its group announces: 10 is below the group's 20. The rule
    // works from the other side too, where the group can't go up to 31 while Labo 1 holds 30.
    EXPECT_EQ(Refus([&] { Service->ModifierEffectifSaisi(Labo1, 10); }), "TResultatBaseModificationElementImpossible");
    Service->ModifierEffectifSaisi(Labo1, 30);
    EXPECT_EQ(Refus([&] { Service->ModifierEffectifSaisi(Labos, 31); }), "TResultatBaseModificationElementImpossible");
    // Zero is accepted although the group is at 20: it means that no headcount was entered, not a
    // room for nobody.
    Service->ModifierEffectifSaisi(Labo1, 0);
}

TEST_F(Ressources, LesIdentifiantsSontAUneSeule) {
    // Spaces are taken out before the login is stored, and uniqueness ignores case. That is why
    // "mariec" is refused for Pascal below.
    Service->ModifierIdentifiantConnexion(Curie, u"Marie C");
    EXPECT_EQ(Lire<TXiRessource>(Curie).IdentifiantConnexion, u"MarieC");
    EXPECT_EQ(Refus([&] { Service->ModifierIdentifiantConnexion(Pascal, u"mariec"); }),
              "TResultatBaseModificationImpossible");
    EXPECT_EQ(Refus([&] { Service->ModifierIdentifiantConnexion(Labo1, u"x"); }), "TResultatBaseDroitsInsuffisants");
    Service->ModifierIdentifiant(L1, u"id");
    // A second class asking for a used identifier isn't refused: the call returns and L2's stays
    // empty. A part asking for the same one does get an exception, so callers can't rely on a
    // single behaviour.
    Service->ModifierIdentifiant(L2, u"id");
    EXPECT_EQ(Lire<TXiRessource>(L2).Identifiant, u"");
    EXPECT_EQ(Refus([&] { Service->ModifierIdentifiant(A1, u"id"); }), "TResultatBaseModificationImpossible");
    // Clearing L1's identifier frees it, so the request that was refused for A1 a moment ago now
    // succeeds.
    Service->EffacerIdentifiantTableau(Numeros{L1, L2}, OOT_AnnulerSiErreur);
    Service->ModifierIdentifiant(A1, u"id");
    EXPECT_EQ(Lire<TXiRessource>(A1).Identifiant, u"id");
}

TEST_F(Ressources, UneProtectionNEmpechePasLesAutres) {
    // Sets up the users and their rights for as long as this local object lives. It derives from a
    // test fixture, so it has to define TestBody before it can be instantiated.
    struct TUtilisateurs : BaseUtilisateursDEssai {
        TUtilisateurs() { Affecter(*BaseUtilisateursDEssai::Base, 41, Claire, Lettres, Modification); }
        void TestBody() override {}
    } utilisateurs;
    Cardinal claire = Ajouter<TXiCopieUtilisateur>({.IdentOriginal = 13});
    Cardinal administrateur = Ajouter<TXiCopieUtilisateur>({.IdentOriginal = 11});
    // This copy has no IdentOriginal, so it stands for nobody in the base of users.
    Cardinal parti = Ajouter<TXiCopieUtilisateur>({});
    // The first call names one user and the second three, Claire among them again. Two rows remain
    // instead of four, and neither call reports a failure: one entry that can't be added doesn't
    // stop the others.
    for (int fois : {1, 2}) {
        Numeros choisis = fois == 1 ? Numeros{claire} : Numeros{administrateur, claire, parti};
        EXPECT_FALSE(Service->AjouterProtectionsAuTableau(Numeros{Labo1}, {}, choisis, OOT_AnnulerSiErreur));
    }
    EXPECT_EQ(Xi<TXiProtectionRessource>().ParRessource.ListeNumeros({.NumeroRessource = Labo1}).size(), 2u);
    EXPECT_FALSE(Service->EnleverToutesLesProtections(Labo1, OOT_AnnulerSiErreur));
    EXPECT_EQ(Xi<TXiProtectionRessource>().NbArticles(), 0u);
}

TEST_F(Ressources, UneMatiereMontreeNEnMontrePasDAutre) {
    Cardinal maths = Ajouter<TXiMatiere>({.Libelle = u"Maths"}), droit = Ajouter<TXiMatiere>({.Libelle = u"Droit"}),
             calcul = Ajouter<TXiMatiere>({.Libelle = u"Calcul"});
    // Returns the subject shown to L1 in place of AMatiere. The empty record stands in when there
    // is no relation, so 0 covers both "no relation" and "nothing shown instead".
    auto montree = [&](Cardinal AMatiere) {
        const auto& table = Xi<TXiRelationRessourceMatiere>();
        return table
            .GetArticleOuVide(table.ParGenreRessourceMatiere.Chercher(
                {.GenreRessource = Classe, .NumeroRessource = L1, .NumeroMatiere = AMatiere}))
            .NumeroMatierePerso;
    };
    // With true the change is limited to subjects that have a course. L1 has none in maths, so
    // nothing is written and nothing is thrown.
    Service->ModifierMatierePerso(L1, maths, droit, true);  // no course of it
    EXPECT_EQ(montree(maths), 0u);
    Service->ModifierMatierePerso(L1, maths, droit, false);
    // Droit is already shown in place of maths, so it can't be replaced in its turn. The call is
    // ignored without an exception, which rules out chains such as maths to droit to calcul.
    Service->ModifierMatierePerso(L1, droit, calcul, false);
    EXPECT_EQ(montree(maths), droit);
    EXPECT_EQ(montree(droit), 0u);
    // Zero takes the replacement away. The relation had no other use, so its row must go as well,
    // not stay behind empty.
    Service->ModifierMatierePerso(L1, maths, 0, false);
    EXPECT_EQ(Xi<TXiRelationRessourceMatiere>().NbArticles(), 0u);
    EXPECT_EQ(Refus([&] { Service->ModifierMatierePerso(Curie, maths, calcul, false); }),
              "TResultatBaseContexteIncorrect");
}

TEST_F(Ressources, UnTDPartAvecToutCeQuiLeNomme) {
    Cardinal cours = Poser(4, Semaines(1, 3), {A2});
    // A part that still takes part in a course can't be deleted. Once that relation is gone, the
    // wish, links and class relation don't hold it back; they are deleted with it.
    EXPECT_EQ(Refus([&] { Service->Supprimer(A2); }), "TResultatBaseSuppressionImpossible");
    Xi<TXiRelationCours>().Supprimer(Xi<TXiRelationCours>().RelationUniqueRessourceCours(cours, A2));
    Service->AjouterDisponibilite(A2, 3, 5, {1, 2}, GRVoeu);

    EXPECT_FALSE(Service->SupprimerTableau(Numeros{A2, 99}, OOT_AnnulerSiErreur));  // nobody misses the second
    EXPECT_FALSE(Xi<TXiRessource>().Existe(A2));
    EXPECT_TRUE(Xi<TXiLiensPartie>().PartiesLiees(B1).empty());
    EXPECT_FALSE(Xi<TXiRelationRessources>().ParRessource2.Chercher({.NumeroRessource2 = A2}));
}

// One of each genre, with all that a resource may have, comes and goes without a trace.
TEST_F(Ressources, ChaqueGenreNaitEtPartAvecCeQuiLuiAppartient) {
    // These defaults are set before etat is taken, so the final comparison doesn't count them as a
    // difference.
    Base->Parametres<TParametresIndispoParDefaut>().EnseignantIndispo = TypeEnsembleInteger{3, 4, 5};
    Base->Parametres<TParametresIndispoParDefaut>().PromotionVoeu = TypeEnsembleInteger{7};
    Cardinal matiere = 1, avant = Cardinal(Xi<TXiRessource>().NbArticles());
    const std::string etat = Etat();
    auto creer = [&](TypeGenreRessource AGenre, const Char* ANom) {
        Cardinal numero = 0, relation = 0;
        Service->CreerRessource(AGenre, u"", ANom, u"", 0, true, 30, 100, numero);
        // Rooms and groups are given no subject; the other genres get one, so that deletion has
        // that relation to clear too.
        if (AGenre != Salle && AGenre != Groupe)
            Service->AjouterMatiere(numero, matiere, AGenre, relation, 0);
        Service->AjouterDisponibilite(numero, 10, 12, {1}, GRVoeu);
        return numero;
    };
    Cardinal professeur = creer(Professeur, u"Le Roy"), salle = creer(Salle, u"B12"), classe = creer(Classe, u"M1");
    Cardinal groupe = creer(Groupe, u"Tous");
    // A teacher's login is derived from the name without its space, and a password of 8 characters
    // is made at creation.
    EXPECT_EQ(Lire<TXiRessource>(professeur).IdentifiantConnexion, u"LeRoy");
    EXPECT_EQ(Lire<TXiRessource>(professeur).MotDePasse.size(), 8u);
    // The default places 3, 4 and 5 are merged into one range covering weeks 1 to 52. The wish
    // added by creer doesn't appear, being of another genre.
    EXPECT_EQ(Indisponibilites(professeur), "3-5[1..52] ");
    EXPECT_EQ(Lire<TXiRessource>(salle).EffectifSaisi, 30);

    Cardinal groupes = Ajouter<TXiPartition>({.Nom = u"Groupes", .NumeroClasse = classe}), copie = 0;
    CreerTD(groupes, u"G1");
    // The number of the label lands in copie only as a place to put it; the next call overwrites
    // it with the number of the duplicated class.
    Service->AjouterLibelleClasse(classe, u"Master", false, copie);
    Service->Dupliquer(classe, 0, copie);
    EXPECT_NE(Lire<TXiRessource>(copie).Nom, u"M1");
    EXPECT_EQ(Lire<TXiLibelleClasse>(Xi<TXiLibelleClasse>().LibelleDeLaClasse(copie)).NomComplet, u"Master");
    // Only one partition was added above; the other came with the class itself. The copy has both,
    // along with the single part G1.
    EXPECT_EQ(Xi<TXiPartition>().PartitionsDeLaClasse(copie).size(), 2u);
    EXPECT_EQ(TRequetesClasses(*Base).ListePartiesDeLaClasse(copie).Count(), 1);

    // The parts aren't named in this array, yet the count must return to avant: deleting a class
    // takes its partitions, parts, label and relations with it.
    EXPECT_FALSE(Service->SupprimerTableau(Numeros{classe, copie, professeur, salle, groupe}, OOT_AnnulerSiErreur));
    EXPECT_EQ(Xi<TXiRessource>().NbArticles(), avant);
    EXPECT_EQ(Etat(), etat);
}

// Calls with whatever arguments, on a planning that they change little by little.
TEST_F(Ressources, UnAppelRefuseNeChangeRien) {
    // The fixed seed makes a failing run repeatable with the same build.
    std::mt19937 hasard(3);
    auto tirer = [&](Integer AMax) { return Integer(hasard() % Cardinal(AMax)); };
    // Draws from 0 to the number of resources plus 1, so that calls also meet zero and numbers
    // that may not exist. The range follows the table as resources are created and deleted.
    auto ressource = [&] { return Cardinal(tirer(Integer(Xi<TXiRessource>().NbArticles()) + 2)); };
    auto partition = [&] { return Cardinal(tirer(5)); };
    auto matiere = [&] { return Cardinal(tirer(4)); };
    auto genre = [&] { return TypeGenreRessource(tirer(6)); };
    auto nom = [&] { return std::array<Chaine, 4>{u"", u"A1", u"Labo 1", u"Neuf"}[std::size_t(tirer(4))]; };
    for (const Char* libelle : {u"Chimie", u"Latin"})
        Ajouter<TXiMatiere>({.Libelle = libelle});
    Poser(4, Semaines(1, 3), {Curie, L1, Labo1});
    Inscrire(Alice, L1);
    Inscrire(Alice, A1);
    Inscrire(Alice, B1);

    Cardinal cree = 0;
    TypeResultatModificationDisponibilite issue = {};
    // Arguments are drawn when a call runs, not when this table is built, so one entry gives
    // different calls from turn to turn. C++ leaves the order in which arguments are evaluated
    // open, so another compiler may play another sequence from the same seed.
    const std::function<void()> appels[] = {
        [&] { Service->CreerRessource(genre(), nom(), nom(), nom(), partition(), tirer(2), 3, 4, cree); },
        [&] { Service->Dupliquer(ressource(), partition(), cree); },
        [&] { Service->CreerRelationRessources(ressource(), ressource(), cree); },
        [&] { Service->AjouterLien(ressource(), ressource(), cree); },
        [&] { Service->SupprimerLien(ressource(), ressource(), tirer(2)); },
        [&] { Service->SupprimerRelationsEntreLesRessources(ressource(), ressource()); },
        [&] { Service->AjouterLibelleClasse(ressource(), nom(), tirer(2), cree); },
        [&] { Service->AjouterMatiere(ressource(), matiere(), genre(), cree, matiere()); },
        [&] { Service->ModifierMatierePerso(ressource(), matiere(), matiere(), tirer(2)); },
        [&] { Service->EnleverMatiere(ressource(), genre(), matiere()); },
        [&] { Service->ModifierNom(ressource(), nom()); },
        [&] { Service->ModifierCode(ressource(), nom()); },
        [&] { Service->ModifierEffectifSaisi(ressource(), tirer(40) - 3); },
        [&] { Service->ModifierMaxHeuresJour(ressource(), tirer(40) - 3); },
        [&] { Service->ModifierCalendrier(ressource(), Cardinal(tirer(3))); },
        [&] { Service->ModifierAccesLimite(ressource(), AccesProtege, Cardinal(tirer(2))); },
        [&] { Service->ModifierIdentifiant(ressource(), nom()); },
        [&] { Service->ModifierIdentifiantConnexion(ressource(), nom()); },
        [&] {
            // First and last day are drawn independently, as are the places, so reversed ranges
            // occur too.
            Service->AjouterUneDisponibilite(ressource(), TypeGenreDisponibilite(tirer(2)), {1, 2}, tirer(3), tirer(6),
                                             tirer(9), tirer(20), issue);
        },
        [&] {
            // Removal aims at weeks 2 and 3 while the addition uses 1 and 2: they meet in week 2
            // only, which forces existing ranges to be split by week.
            Service->EnleverUneDisponibilite(ressource(), TypeGenreDisponibilite(tirer(2)), {2, 3}, tirer(3), tirer(6),
                                             tirer(9), tirer(20), issue);
        },
        [&] { Service->Supprimer(ressource()); },
    };
    Integer acceptes = 0;
    for (Integer tour = 0; tour < 2000; ++tour) {
        const std::size_t appel = std::size_t(tirer(Integer(std::size(appels))));
        // Taken anew each turn, because accepted calls keep changing the planning.
        const std::string avant = Etat();
        try {
            appels[appel]();
            ++acceptes;
        } catch (const Exception& erreur) {
            // Comparing to a boolean keeps two whole states out of the message. ASSERT stops at
            // the first difference, since later turns would run on a planning that is already
            // damaged.
            ASSERT_EQ(Etat() == avant, true) << "appel " << appel << " : " << erreur.what();
        }
    }
    // Without this floor the test would pass even if nearly every call were refused.
    EXPECT_GT(acceptes, 300);
}

}  // namespace
