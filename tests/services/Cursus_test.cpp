// Subjects, the curricula and modules that teach them, and the programmes of what is taught.
#include <random>

#include "interfaces/curricula/ServiceSy_Cursus.h"
#include "interfaces/curricula/ServiceSy_IncompatibiliteMatieres.h"
#include "interfaces/curricula/ServiceSy_Matiere.h"
#include "interfaces/curricula/ServiceSy_MatiereCursus.h"
#include "interfaces/curricula/ServiceSy_Module.h"
#include "interfaces/curricula/ServiceSy_Programme.h"
#include "interfaces/curricula/ServiceSy_ProgrammeContenu.h"
#include "interfaces/documents/ServiceSy_DocumentJoint.h"
#include "interfaces/resources/ServiceSy_Ressource.h"
#include "objects/tables/curricula/TableSy_ApportCursus.h"
#include "objects/tables/curricula/TableSy_Cursus.h"
#include "objects/tables/curricula/TableSy_LibelleMatiereCursus.h"
#include "objects/tables/curricula/TableSy_MatiereCursus.h"
#include "objects/tables/curricula/TableSy_Module.h"
#include "objects/tables/curricula/TableSy_Programme.h"
#include "objects/tables/curricula/TableSy_ProgrammeContenu.h"
#include "objects/tables/curricula/TableSy_RelationCursusModule.h"
#include "objects/tables/curricula/TableSy_RelationMatieres.h"
#include "objects/tables/curricula/TableSy_RelationProgrammeRessource.h"
#include "services/PlanningAvecServices.h"

namespace {

// Exercises subjects, curricula, modules and programmes through their services, then reads the
// tables to check the outcome. The creation helpers return the number of the new element, which
// later calls use to teach subjects, attach modules or associate programmes. Several tests take
// Etat() before an operation and compare it afterwards, to show that a refused call or a removal
// leaves nothing behind. Googletest builds a fresh fixture for each test, so the three common
// subjects are created anew each time.
struct Cursus : PlanningAvecServices {
    Cardinal CreerMatiere(const Chaine& ALibelle) {
        Cardinal numero = 0;
        Service<IServiceMatiere>()->Creer(u"", ALibelle, 0, numero);
        return numero;
    }
    Cardinal CreerCursus(const Chaine& ALibelle) {
        Cardinal numero = 0;
        Service<IServiceCursus>()->Creer(ALibelle, u"", numero);
        return numero;
    }
    Cardinal CreerModule(const Chaine& ALibelle) {
        Cardinal numero = 0;
        Service<IServiceModule>()->Creer(ALibelle, numero);
        return numero;
    }
    // The label decides the kind of teaching: without one the subjects are added as
    // NA_Obligatoire, with one as NA_AuChoix under that label.
    void Enseigner(TypeGenreApport AGenre, Cardinal AElement, const Numeros& AMatieres, const Chaine& ALibelle = {}) {
        Service<IServiceMatiereCursus>()->AjouterMatieresPourElementsDuGenre(
            AMatieres, AGenre, Numeros{AElement}, ALibelle.empty() ? NA_Obligatoire : NA_AuChoix, ALibelle, 3,
            OOT_AnnulerSiErreur);
    }
    // Each label is followed by the number of entries that bear it, so Latin and Grec taught under
    // one label read "Langue 2 ". Two label rows with the same text show up as a repeat.
    std::string Libelles() {
        std::string textes;
        const auto& libelles = Xi<TXiLibelleMatiereCursus>();
        for (Cardinal libelle : libelles.TousLesNumeros()) {
            textes += EnUtf8(libelles.GetArticle(libelle)->Libelle) + " " +
                      std::to_string(Xi<TXiMatiereCursus>().MatieresDuLibelle(libelle).size()) + " ";
        }
        return textes;
    }

    // These initialisers run after the base constructor but before SetUp() and the test body, so
    // the services must already work by then.
    const Cardinal Droit = CreerMatiere(u"Droit");
    const Cardinal Latin = CreerMatiere(u"Latin");
    const Cardinal Grec = CreerMatiere(u"Grec");
};

TEST_F(Cursus, UneMatiereEstIncompatibleAvecElleMemeSaufCellesQuiNEnSontPas) {
    const auto& relations = Xi<TXiRelationMatieres>();
    for (const Chaine& libelle : {LibelleMatiereAPreciser(), LibelleMatiereReservationDeSalles()})
        EXPECT_TRUE(relations.RelationsDeLaMatiere(CreerMatiere(libelle)).empty());
    EXPECT_EQ(relations.RelationsDeLaMatiere(Droit).size(), 1u);

    Ref<IServiceIncompatibiliteMatieres> service = Service<IServiceIncompatibiliteMatieres>();
    Cardinal paire = 0;
    service->Creer(Latin, Grec, paire);
    EXPECT_THROW(service->Creer(Grec, Latin, paire), Exception);
    // Creating Latin with Grec also recorded the opposite direction, which this lookup finds.
    // Removing that one row takes its twin along: five relations drop to three, those of Droit,
    // Latin and Grec with themselves.
    Cardinal inverse = relations.ParMatieres12.Chercher({.NumeroMatiere1 = Grec, .NumeroMatiere2 = Latin});
    service->Supprimer(inverse);
    EXPECT_EQ(relations.NbArticles(), 3u);
    EXPECT_THROW(service->RendreCompatible(Latin, Grec), EResultat);
}

TEST_F(Cursus, UnMaximumTientDansLaGrilleEtUnIdentifiantNEstPrisQuUneFois) {
    Ref<IServiceMatiere> service = Service<IServiceMatiere>();
    // Both bounds are inclusive: 0 and 20 pass, -1 and 21 are refused. At least one element must
    // spell out std::pair, because nested braces alone give no type to deduce.
    for (auto [maximum, accepte] : {std::pair(-1, false), {0, true}, {20, true}, {21, false}}) {
        SCOPED_TRACE(maximum);
        if (accepte)
            service->ModifierMaxHeuresJour(Droit, maximum);
        else
            EXPECT_THROW(service->ModifierMaxHeuresJour(Droit, maximum), EResultat);
    }
    service->ModifierIdentifiant(Droit, u"ab");
    // Identifiers are compared with regard to case: "AB" is accepted beside "ab", while a second
    // "ab" is refused.
    service->ModifierIdentifiant(Latin, u"AB");
    EXPECT_THROW(service->ModifierIdentifiant(Grec, u"ab"), EResultat);
    service->EffacerIdentifiantTableau(Numeros{Droit, Latin, Grec}, OOT_AnnulerSiErreur);
    EXPECT_EQ(Lire<TXiMatiere>(Latin).Identifiant, u"");
}

TEST_F(Cursus, UneMatierePartSeuleDeCeQuiLaNomme) {
    Ref<IServiceProgramme> programmes = Service<IServiceProgramme>();
    Cardinal programme = 0, paire = 0, licence = CreerCursus(u"Licence");
    programmes->Creer(L1, u"Antiquité", programme);
    programmes->AssocierUnService(programme, Numeros{L1}, Numeros{Curie}, Latin);
    Enseigner(ApportCursus, licence, {Latin});
    // Taken once Latin has its links and before the new subject exists, so the removal must spare
    // Latin's links to the same programme and curriculum.
    const std::string avant = Etat();
    Cardinal chinois = CreerMatiere(u"Chinois");
    programmes->AssocierUnService(programme, Numeros{L1, L2}, Numeros{Pascal}, chinois);
    Service<IServiceIncompatibiliteMatieres>()->Creer(Latin, chinois, paire);
    Enseigner(ApportCursus, licence, {chinois}, u"Langue");
    Service<IServiceRessource>()->ModifierMatierePerso(L1, Droit, chinois, false);
    // By now the subject is named by a programme, an incompatibility, a curriculum entry and a
    // personal subject of L1. All of these must go with it, and so must the label, which no other
    // entry bears.
    EXPECT_FALSE(Service<IServiceMatiere>()->Supprimer(chinois));
    EXPECT_EQ(Etat(), avant);

    AjouterCours([&](TypeCours& ACours) { ACours.NumeroMatiere = Latin; });
    const std::string avecCours = Etat();
    // A course blocks the removal, unlike the links above. Latin still has its programme and
    // curriculum links, so an unchanged state shows that none of them was dropped on the way to
    // the refusal.
    EXPECT_THROW(Service<IServiceMatiere>()->Supprimer(Latin), EResultat);
    EXPECT_EQ(Etat(), avecCours);
}

TEST_F(Cursus, UnLibelleVitTantQuUneMatiereLePorte) {
    Ref<IServiceMatiereCursus> service = Service<IServiceMatiereCursus>();
    Cardinal licence = CreerCursus(u"Licence"), options = CreerModule(u"Options"), relation = 0;
    Enseigner(ApportCursus, licence, {Latin}, u"Langue");
    // The label of others stays when a subject is refused, one made for it goes.
    EXPECT_THROW(Enseigner(ApportCursus, licence, {Latin}, u"LANGUE"), EResultat);
    EXPECT_EQ(Libelles(), "Langue 1 ");
    EXPECT_THROW(Enseigner(ApportCursus, licence, {Latin}, u"Autre"), EResultat);
    EXPECT_EQ(Libelles(), "Langue 1 ");

    Enseigner(ApportModule, options, {Grec}, u"langue");
    // Labels are matched without regard to case, so the module's "langue" collides with the
    // curriculum's "Langue". Once the module's label is renamed to "Option", the same call
    // succeeds.
    EXPECT_THROW(Service<IServiceCursus>()->AjouterModule(licence, options, relation), EResultat);
    // Entry 2 is Grec's in the module, as the refused attempts used up no number. Its label
    // belongs to the module, so the next call may not use it for an entry of the curriculum.
    Cardinal libelle = Lire<TXiMatiereCursus>(2).NumeroLibelle;
    EXPECT_THROW(service->CreerPourLElementDuGenre(Droit, ApportCursus, licence, NA_AuChoix, 0, libelle, relation),
                 EResultat);
    service->ModifierTableauLibelles(Numeros{libelle}, u"Option", ApportModule, OOT_AnnulerSiErreur);
    Service<IServiceCursus>()->AjouterModule(licence, options, relation);
    for (TypeGenreApport genre : {ApportModule, ApportCursus})  // the label knows better
        EXPECT_THROW(service->ModifierTableauLibelles(Numeros{libelle}, u"Langue", genre, OOT_AnnulerSiErreur),
                     EResultat);
    // Grec already reaches the curriculum through the attached module, so teaching it there
    // directly would make it appear twice.
    EXPECT_THROW(Enseigner(ApportCursus, licence, {Grec}), EResultat);

    // Starts at a value other than 0, so that the check proves the call wrote its count of
    // failures.
    Integer echecs = 9;
    // Latin's entry is given by its number and Grec's through its label. Each was the last one
    // under its label, so both labels disappear.
    service->SupprimerMatieresPourTableau(Numeros{1}, Numeros{libelle}, echecs, OOT_ContinuerSiErreur);
    EXPECT_EQ(echecs, 0);
    EXPECT_EQ(Libelles(), "");
}

TEST_F(Cursus, UneCopieASesPropresLibellesEtSesDurees) {
    Ref<IServiceMatiereCursus> entrees = Service<IServiceMatiereCursus>();
    Ref<IServiceCursus> service = Service<IServiceCursus>();
    const std::string vide = Etat();
    Cardinal licence = CreerCursus(u"Licence"), options = CreerModule(u"Options"), relation = 0, apport = 0;
    Enseigner(ApportCursus, licence, {Latin, Grec}, u"Langue");
    Enseigner(ApportModule, options, {Droit});
    service->AjouterModule(licence, options, relation);
    // Gives one entry a duration, so that the copies have a TXiApportCursus row to carry over.
    entrees->ModifierQuotite(1, Xi<TXiTypologieCours>().NumeroTypologieAucune, 30, apport);

    TableauCardinal copies;
    // Listing the same curriculum twice asks for two copies in one call, and the second must find
    // a name the first has not taken.
    service->DupliquerTableau(Numeros{licence, licence}, copies, OOT_AnnulerSiErreur);
    EXPECT_EQ(Lire<TXiCursus>(copies.at(1)).Libelle, u"Licence - Copie  (2)");
    // Each copy gets its own label row over two entries and its own duration, hence three of each.
    // The module is shared instead: three curricula refer to the same one, which is why it cannot
    // be deleted yet.
    EXPECT_EQ(Libelles(), "Langue 2 Langue 2 Langue 2 ");
    EXPECT_EQ(Xi<TXiApportCursus>().NbArticles(), 3u);
    EXPECT_EQ(Xi<TXiRelationCursusModule>().CursusDuModule(options).size(), 3u);
    EXPECT_THROW(Service<IServiceModule>()->Supprimer(options), EResultat);

    // Entries that the first curriculum takes along are no failure of the next.
    EXPECT_FALSE(service->Enlever(Numeros{licence, copies[0], copies[1]}, Numeros{options}, Numeros{1},
                                  Numeros{1, 2, 3}, OOT_ContinuerSiErreur));
    // There were seven entries: two in each of the three curricula and Droit's in the module.
    // Detaching the module does not touch its content, so Droit's entry remains.
    EXPECT_EQ(Xi<TXiMatiereCursus>().NbArticles(), 1u);
    service->SupprimerTableau(Numeros{licence, copies[0], copies[1]}, OOT_AnnulerSiErreur);
    Service<IServiceModule>()->Supprimer(options);
    EXPECT_EQ(Etat(), vide);
}

// Whatever is tried, refused calls change nothing, and a subject stands once in a curriculum.
TEST_F(Cursus, UneMatiereNEstQuUneFoisDansUnCursus) {
    Ref<IServiceCursus> cursus = Service<IServiceCursus>();
    Ref<IServiceMatiereCursus> entrees = Service<IServiceMatiereCursus>();
    for (const Char* nom : {u"A", u"B", u"C"}) {
        CreerCursus(nom);
        CreerModule(nom);
        CreerMatiere(nom);
    }
    // The seed is fixed and the standard prescribes the sequence of mt19937, so a failing turn can
    // be reproduced.
    std::mt19937 hasard(3);
    auto un = [&] { return Cardinal(1 + hasard() % 3); };
    auto genre = [&] { return hasard() % 2 ? ApportModule : ApportCursus; };
    Integer reussites = 0;
    for (Integer tour = 0; tour < 600; ++tour) {
        const std::string avant = Etat();
        Cardinal numero = 0;
        try {
            // Values 3, 4 and 5 reach the default, so about half of the turns add a subject and
            // each other operation gets a sixth.
            switch (hasard() % 6) {
                case 0:
                    cursus->AjouterModule(un(), un(), numero);
                    break;
                case 1:
                    cursus->EnleverModule(un(), un());
                    break;
                case 2:
                    entrees->SupprimerApportDeLElementDuGenreEtMatiere(un(), genre(), Cardinal(1 + hasard() % 7));
                    break;
                default:
                    Enseigner(genre(), un(), {Cardinal(1 + hasard() % 7)}, hasard() % 2 ? u"Choix" : u"");
            }
            ++reussites;
        } catch (const Exception&) {
            // A refusal is a normal outcome here, provided it leaves no trace. The assertion stops
            // the test at the first turn that does.
            ASSERT_EQ(Etat(), avant) << tour;
        }
        for (Cardinal numeroCursus : {1, 2, 3}) {
            // Gathers the subjects a curriculum teaches directly or through its modules, keeping
            // duplicates. If curriculum 1 taught subject 2 itself and also held a module teaching
            // it, the count would be 2 and the test would fail.
            std::multiset<Cardinal> matieres;
            const auto& table = Xi<TXiMatiereCursus>();
            for (Cardinal entree : table.TousLesNumeros()) {
                const TypeMatiereCursus& matiere = *table.GetArticle(entree);
                bool contenue = matiere.GenreApport == ApportCursus
                                    ? matiere.NumeroElement == numeroCursus
                                    : Xi<TXiRelationCursusModule>().ParCursusModule.Chercher(
                                          {.NumeroCursus = numeroCursus, .NumeroModule = matiere.NumeroElement});
                if (contenue)
                    matieres.insert(matiere.NumeroMatiere);
            }
            for (Cardinal matiere : matieres)
                ASSERT_EQ(matieres.count(matiere), 1u) << tour;
        }
    }
    // Out of 600 turns, these bounds demand at least 101 successes and 101 refusals, so rules
    // grown too strict or too lax cannot pass unnoticed.
    EXPECT_GT(reussites, 100);
    EXPECT_LT(reussites, 500);
}

TEST_F(Cursus, LesContenusSeSuivent) {
    Ref<IServiceProgramme> programmes = Service<IServiceProgramme>();
    Ref<IServiceProgrammeContenu> contenus = Service<IServiceProgrammeContenu>();
    Cardinal programme = 0, contenu = 0;
    programmes->Creer(L1, u"Antiquité", programme);
    contenus->Creer(programme, u"Leçon 2", contenu);
    TableauCardinal crees;
    EXPECT_THROW(contenus->CreerXNouveaux(9, 3, u"Leçon", crees), EExceptionArticleInexistant);
    // Numbering skips names already in use: "Leçon 2" exists, so the three new contents are 1, 3
    // and 4, placed at ranks 2 to 4.
    contenus->CreerXNouveaux(programme, 3, u"Leçon", crees);
    auto ordre = [&] {
        std::string noms;
        for (Cardinal numero : Xi<TXiProgrammeContenu>().ContenusDuProgramme(programme)) {
            const TypeProgrammeContenu& lu = Lire<TXiProgrammeContenu>(numero);
            // "Leçon " takes seven bytes in UTF-8, as ç needs two, so only the number in the name
            // is left.
            noms += EnUtf8(lu.Nom).substr(7) + ":" + std::to_string(lu.NoOrdre) + " ";
        }
        return noms;
    };
    EXPECT_EQ(ordre(), "2:1 1:2 3:3 4:4 ");
    // With true, the content trades ranks with the holder of the target: 2 goes to rank 3 and 3 to
    // rank 1, while 1 stays put. Nobody holds rank 9, so the next call changes nothing.
    contenus->ModifierNoOrdre(contenu, 3, true);
    contenus->ModifierNoOrdre(contenu, 9, true);
    EXPECT_EQ(ordre(), "3:1 1:2 2:3 4:4 ");
    Cardinal document = 0;
    Service<IServiceDocumentJoint>()->Creer(Curie, u"plan", u"", Flux("x"), crees[0], document);
    // The content goes even with a document attached, and the ranks behind it close up: 2 moves
    // from 3 to 2, and 4 from 4 to 3.
    contenus->SupprimerTableau(Numeros{crees[0]}, OOT_AnnulerSiErreur);
    EXPECT_EQ(ordre(), "3:1 2:2 4:3 ");
    Service<IServiceDocumentJoint>()->SupprimerTableau(Numeros{document}, OOT_AnnulerSiErreur);

    EXPECT_FALSE(ModifierNoOrdreContenu(99, 1, false));
    // With false only this content moves, leaving a gap. The shift then lowers every rank above 1
    // by one without closing it: 4 goes from 3 to 2, and 2 from 7 to 6.
    EXPECT_TRUE(ModifierNoOrdreContenu(contenu, 7, false));
    DecalerOrdresApres(programme, 1);
    EXPECT_EQ(ordre(), "3:1 4:2 2:6 ");

    const auto& relations = Xi<TXiRelationProgrammeRessource>();
    for (Cardinal matiere : {Latin, Grec})
        programmes->AssocierUnService(programme, Numeros{L1}, Numeros{Curie}, matiere);
    const std::string associe = Etat();
    EXPECT_THROW(programmes->AssocierUnService(programme, Numeros{L1, 99}, {}, Latin), Exception);
    EXPECT_EQ(Etat(), associe);
    // Frees the number of Latin's association while Grec's remains. The next association takes the
    // freed 1 instead of a number after the last.
    programmes->EnleverLeServiceAssocieI(1);
    programmes->AssocierUnService(programme, Numeros{L2}, {}, Droit);
    EXPECT_EQ(relations.GetArticleOuVide(relations.RelationsDeLaMatiere(Droit).at(0)).IdentRPR, 1u);
    programmes->SupprimerTableau(Numeros{programme}, OOT_AnnulerSiErreur);
    EXPECT_EQ(Xi<TXiProgrammeContenu>().NbArticles() + relations.NbArticles(), 0u);
}

TEST_F(Cursus, CeQuiEstEnseigneResteTantQuUnPublicLeSuit) {
    Cardinal programme = 0;
    Service<IServiceProgramme>()->Creer(Curie, u"Antiquité", programme);
    Service<IServiceProgramme>()->AssocierUnService(programme, Numeros{L1, L2}, Numeros{Curie, Pascal}, Latin);
    Service<IServiceProgramme>()->AssocierUnService(programme, Numeros{L2}, Numeros{Pascal}, Grec);
    // The removals add up. Six rows exist at first, four for Latin and two for Grec. Pascal's
    // departure takes two, and Grec stays with L2 but no teacher. L1 takes one more. L2 takes its
    // own two, and Curie's last row goes as well, because Latin has no audience left.
    for (auto [partie, restent] : {std::pair(Pascal, 4u), {L1, 3u}, {L2, 0u}}) {
        Service<IServiceRessource>()->Supprimer(partie);
        EXPECT_EQ(Xi<TXiRelationProgrammeRessource>().NbArticles(), restent) << partie;
    }
}

}  // namespace
