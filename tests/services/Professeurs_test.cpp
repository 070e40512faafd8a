// The teachers: their service, which quotites_test.py works out too, their limits, classes and costs.
#include <iostream>

#include "interfaces/resources/ServiceSy_Professeur.h"
#include "interfaces/staff/ServiceSy_StatutProfesseur.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/parameters/ParametresSy_StatutProfesseur.h"
#include "objects/tables/curricula/TableSy_RelationRessourceMatiere.h"
#include "objects/tables/staff/TableSy_CoutHoraire.h"
#include "objects/tables/staff/TableSy_QuotitesProfesseur.h"
#include "objects/tables/staff/TableSy_RelationCoutProfesseur.h"
#include "objects/tables/staff/TableSy_RelationProfesseurDiplome.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"
#include "services/PlanningAvecServices.h"

namespace {

// Runs the teacher service on Curie and reads the tables back to see what was kept. AjouterStatut
// stores a status and puts Curie on it, so a test that adds two leaves Curie on the last one.
// Couts shows the costs kept for three classes, as the cost test compares them. The script test is
// disabled by default; once enabled it takes its cases from standard input and prints its answers
// for another program to compare.
struct Professeurs : PlanningAvecServices {
    // The weeks 1 to 41 replace whatever the caller put in DomaineApplication, so callers leave it
    // out. Curie is moved to the new status at once.
    Cardinal AjouterStatut(TypeStatutProfesseur AStatut) {
        AStatut.DomaineApplication = Semaines(1, 41);
        Cardinal statut = Ajouter<TXiStatutProfesseur>(AStatut);
        PlanningAvecServices::Changer<TXiRessource>(Curie, [&](TypeRessource& A) { A.NumeroStatut = statut; });
        return statut;
    }
    Numeros Couts() {
        Numeros couts;
        // The answer has three places in the order L1, L2, A1; a class without a cost of its own
        // is expected to read 0.
        for (Cardinal classe : {L1, L2, A1})
            couts.push_back(
                Xi<TXiRelationCoutProfesseur>()
                    .GetArticleOuVide(Xi<TXiRelationCoutProfesseur>().RelationProfesseurPromotion(Curie, classe))
                    .NumeroCout);
        return couts;
    }

    const Ref<IServiceProfesseur> Enseignants = Service<IServiceProfesseur>();
};

// Each line: the status (service, T1, flat T2, T3), the least T3, whether in apprenticeship mode, the service of the year and
// then a T1 and a T3. The answer is the split after each, and the service of the first week.
TEST_F(Professeurs, DISABLED_RepondAuScript) {
    Integer quotite = 0, t1 = 0, t2 = 0, t3 = 0, t3Min = 0, cfa = 0, service = 0, nouveauT1 = 0, nouveauT3 = 0;
    // Stops at the end of the input or at the first word that isn't a number; a line cut short is
    // dropped, as all nine values must be read.
    while (std::cin >> quotite >> t1 >> t2 >> t3 >> t3Min >> cfa >> service >> nouveauT1 >> nouveauT3) {
        // Statuses pile up from one line to the next, so the count of articles gives each a new
        // name.
        AjouterStatut({.Nom = Formater(u"%d", Xi<TXiStatutProfesseur>().NbArticles()),
                       .Quotite = quotite,
                       .T1 = t1,
                       .T2Forfait = t2,
                       .T3 = t3});
        Base->Parametres<TParametresStatutProfesseur>().T3Min = t3Min;
        Base->Parametres<TParametresConfiguration>().ActivationCFA = cfa != 0;
        // Curie is the same teacher for every line of input, so the service and quotas left by the
        // line before are cleared first.
        PlanningAvecServices::Changer<TXiRessource>(Curie, [](TypeRessource& A) { A.QuotiteService = 0; });
        Enseignants->EnleverQuotites(Curie);
        std::cout << "\n=";
        // Reads the article again at each call, to show the split after the latest change. Three
        // calls give nine numbers, and the service of week 1 makes ten on the answer line.
        auto dire = [&] {
            const TypeRessource& curie = Lire<TXiRessource>(Curie);
            std::cout << ' ' << curie.QuotiteT1 << ' ' << curie.QuotiteT2 << ' ' << curie.QuotiteT3;
        };
        Enseignants->ModifierQuotiteService(Curie, service);
        dire();
        Enseignants->ModifierQuotiteT1(Curie, nouveauT1);
        dire();
        Enseignants->ModifierQuotiteT3(Curie, nouveauT3);
        dire();
        // Article 1 is read by its number, which takes Curie's quotas to be the first in that
        // table.
        std::cout << ' ' << Lire<TXiQuotitesProfesseur>(1).Quotites.GetValeur(1) << '\n';
    }
}

TEST_F(Professeurs, UnStatutSupprimeDonneSesProfesseursAuPlusProche) {
    Cardinal proche = AjouterStatut({.Nom = u"Proche", .Quotite = 149, .T1 = 100, .QuotiteHebdomadaire = 7});
    // This second call takes Curie off the first status. Deleting it must then hand Curie to the
    // one with 149, next to 150.
    Cardinal parti = AjouterStatut({.Nom = u"Parti", .Quotite = 150, .T1 = 100, .Defaut = true});
    Service<IServiceStatutProfesseur>()->Supprimer(parti);
    EXPECT_EQ(Lire<TXiRessource>(Curie).NumeroStatut, proche);
    // The new status gives 7 a week over its 41 weeks, so 287 for the year; the quotas are worked
    // out again and not just the status number.
    EXPECT_EQ(Lire<TXiQuotitesProfesseur>(1).Quotites.Cumuler(DomaineAnnee), 41 * 7);
    // The mark of default status was on the deleted one and must pass on too.
    EXPECT_EQ(Xi<TXiStatutProfesseur>().StatutParDefaut(), proche);

    const std::string avant = Etat();
    EXPECT_THROW(Service<IServiceStatutProfesseur>()->Supprimer(proche), Exception);  // no other one
    EXPECT_EQ(Etat(), avant);
}

TEST_F(Professeurs, LesLimitesSontCellesDeLaSemaineEtDeLAnnee) {
    using Borne = void (IServiceProfesseur::*)(Cardinal, Integer);
    // Only the first entry spells out the pair type; the others are built from it. Twelve
    // half-days are two for each of the 6 days.
    for (auto [borne, maximum] : {std::pair<Borne, Integer>(&IServiceProfesseur::ModifierJoursParAnMaximum, 364),
                                  {&IServiceProfesseur::ModifierJoursParSemaineMaximum, 6},
                                  {&IServiceProfesseur::ModifierDemiJoursParSemaineMaximum, 12},
                                  {&IServiceProfesseur::ModifierQuotiteMensuelle, 50'000'000}}) {
        (Enseignants.Get()->*borne)(Curie, maximum);
        // The maximum itself has just been accepted, so the limit is inclusive: 6 days pass and 7
        // are refused.
        EXPECT_THROW((Enseignants.Get()->*borne)(Curie, maximum + 1), EResultat) << maximum;
        // The value 1 is under all four maxima; it is L1, a class and not a teacher, that is
        // refused.
        EXPECT_THROW((Enseignants.Get()->*borne)(L1, 1), EResultat);
    }
    Enseignants->ModifierPrenom(Curie, u"Marie");
    // Sharing the last name is allowed; taking the same first name as well is what gets refused.
    Cardinal autre = Ajouter<TXiRessource>({.Nom = u"Curie", .Genre = Professeur});
    EXPECT_THROW(Enseignants->ModifierPrenom(autre, u"Marie"), EResultat);
}

TEST_F(Professeurs, MatieresEtClassesViennentDesCours) {
    Poser(0, Semaines(1, 2), {Curie, L1});
    Poser(4, Semaines(1, 2), {Curie, A1, Amphi});
    for (int fois = 0; fois < 2; ++fois) {  // the second time, all is there
        // An empty result is how these calls on several articles say that all went well.
        EXPECT_FALSE(Enseignants->AffecterMatieresEnseigneesPourTableau(Numeros{Curie}, OOT_AnnulerSiErreur));
        EXPECT_FALSE(Enseignants->AffecterPromotionsEnseigneesPourTableau(Numeros{Curie}, OOT_AnnulerSiErreur));
    }
    EXPECT_EQ(Xi<TXiRelationRessourceMatiere>().MatieresDeLaRessource(Curie), Numeros{1});
    // One relation for L1 and one for A1, still two after the second pass; the room Amphi counts
    // for none.
    EXPECT_EQ(Xi<TXiRelationProfesseurDiplome>().NbArticles(), 2u);
    Enseignants->SupprimerDiplomePreferentielTableau(Numeros{Curie}, L1, OOT_AnnulerSiErreur);
    // A room can't be a preferred class. The refusal leaves the one relation that remains after L1
    // was taken out.
    EXPECT_THROW(Enseignants->AjouterDiplomePreferentielTableau(Numeros{Curie}, Amphi, OOT_AnnulerSiErreur), EResultat);
    EXPECT_EQ(Xi<TXiRelationProfesseurDiplome>().NbArticles(), 1u);
}

TEST_F(Professeurs, SeulUnCoutQuiDiffereDeCeluiParDefautEstGarde) {
    // This course makes L1 and A1 classes of Curie, which the costs below depend on.
    Poser(0, Semaines(1, 2), {Curie, L1, A1});
    Cardinal dix = Ajouter<TXiCoutHoraire>({.Valeur = 10}), vingt = Ajouter<TXiCoutHoraire>({.Valeur = 20});
    Enseignants->ModifierCoutParDefaut(Curie, dix);
    // L1 gets 20 against a default of 10 and is kept; A1 gets 10, the default, and needs no
    // article.
    Enseignants->AffecterCoutPromo(Curie, Numeros{L1, L2, A1}, Numeros{vingt, vingt, dix});
    EXPECT_EQ(Couts(), (Numeros{vingt, 0, 0}));  // L2 isn't theirs
    // One class and no cost: lists of different lengths are refused.
    EXPECT_THROW(Enseignants->AffecterCoutPromo(Curie, Numeros{L1}, Numeros{}), EResultat);
    // The two costs swap. L1 falls back to the default and loses its article, while A1 gains one.
    Enseignants->AffecterCoutPromo(Curie, Numeros{L1, A1}, Numeros{dix, vingt});
    EXPECT_EQ(Couts(), (Numeros{0, 0, vingt}));
    // A1 had 20 of its own. Once 20 is the default, that article says nothing more and must go.
    Enseignants->ModifierCoutParDefaut(Curie, vingt);
    EXPECT_EQ(Xi<TXiRelationCoutProfesseur>().NbArticles(), 0u);
}

}  // namespace
