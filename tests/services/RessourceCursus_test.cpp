// The curricula of classes and parts, for the year or for the periods of their calendar.
#include "interfaces/curricula/ServiceSy_RessourceCursus.h"
#include "objects/tables/curricula/TableSy_ApportCursus.h"
#include "objects/tables/curricula/TableSy_Cursus.h"
#include "objects/tables/curricula/TableSy_MatiereCursus.h"
#include "objects/tables/curricula/TableSy_PersonnalisationCursus.h"
#include "objects/tables/curricula/TableSy_RessourceCursus.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "services/PlanningAvecServices.h"

namespace {

// Assigns curricula to classes and parts through the service and compares the assignments as short
// texts. The fixture gives L1 and L2 a calendar of semesters and creates two curricula with a
// subject each. Affecter makes one assignment, for a period or for the whole year as period 0, and
// De writes out those of a class. The tests then follow how assignments replace each other and
// what becomes of the personalisations tied to them.
struct RessourceCursus : PlanningAvecServices {
    // The calendar and the curricula are members declared further down; they are initialised
    // before this body runs, so it can use them.
    RessourceCursus() {
        for (Cardinal classe : {L1, L2})
            Changer<TXiRessource>(classe, [&](TypeRessource& A) { A.NumeroCalendrier = Semestres; });
        for (Cardinal cursus : {Droit, Lettres})
            Ajouter<TXiMatiereCursus>({.NumeroMatiere = 1, .GenreApport = ApportCursus, .NumeroElement = cursus});
        // Only one of the two subjects gets a contribution, so personalising both curricula can
        // succeed only once.
        Ajouter<TXiApportCursus>({.NumeroMatiereCursus = 1, .NumeroType = 1});
    }

    Cardinal Affecter(Cardinal AClasse, Cardinal ACursus, Cardinal ACalendrier, Cardinal APeriode) {
        Cardinal numero = 0;
        Cursus->AffecterUnCursusALaRessource(AClasse, ACursus, ACalendrier, APeriode, numero);
        return numero;
    }
    // "period:curriculum" for each.
    std::string De(Cardinal AClasse) {
        std::string texte;
        for (Cardinal numero :
             Xi<TXiRessourceCursus>().ParRessourcePeriode.ListeNumeros({.NumeroRessource = AClasse}, 1)) {
            const TypeRessourceCursus& affectation = Lire<TXiRessourceCursus>(numero);
            texte +=
                std::to_string(affectation.PeriodeCalendrier) + ':' + std::to_string(affectation.NumeroCursus) + ' ';
        }
        // Each entry ends with a space, so the texts of two classes can be joined and compared at
        // once.
        return texte;
    }

    const Cardinal Semestres = Ajouter<TXiCalendrier>(Nouveau<TXiCalendrier>());
    const Cardinal Droit = Ajouter<TXiCursus>({.Libelle = u"Droit"});
    const Cardinal Lettres = Ajouter<TXiCursus>({.Libelle = u"Lettres"});
    const Ref<IServiceRessourceCursus> Cursus = Service<IServiceRessourceCursus>();
};

TEST_F(RessourceCursus, LAnneeRemplaceLesPeriodesEtUnePeriodeLAnnee) {
    Affecter(L1, Droit, Semestres, 1);
    Cardinal deuxieme = Affecter(L1, Droit, Semestres, 2);
    // Tied to the assignment of period 2, to see that it disappears with it when the year takes
    // over.
    Cursus->PersonnaliserLeCursus(deuxieme, 1, 1, true);
    // The same assignment again gives back the same number and adds no article.
    EXPECT_EQ(Affecter(L1, Droit, Semestres, 2), deuxieme);
    EXPECT_EQ(De(L1), "1:1 2:1 ");
    // Period 0 is the whole year: it removes periods 1 and 2. A single period later removes the
    // year in turn.
    Affecter(L1, Droit, Semestres, 0);
    EXPECT_EQ(De(L1), "0:1 ");
    EXPECT_EQ(Xi<TXiPersonnalisationCursus>().NbArticles(), 0u);
    Affecter(L1, Droit, Semestres, 1);
    EXPECT_EQ(De(L1), "1:1 ");

    const std::string avant = Etat();
    EXPECT_THROW(Affecter(L1, Lettres, 0, 0), EResultat);          // beside another
    EXPECT_THROW(Affecter(A1, Lettres, Semestres, 1), EResultat);  // the calendar of others
    EXPECT_THROW(Affecter(Curie, Lettres, 0, 0), EResultat);
    // A missing curriculum raises the exception for a bad reference and not a refusal.
    EXPECT_THROW(Affecter(A1, 0, 0, 0), EExceptionReferencementInvalide);
    EXPECT_EQ(Etat(), avant);
    // A1 follows no calendar here, so it can have one curriculum for the year, and a second is
    // refused.
    Affecter(A1, Lettres, 0, 0);
    EXPECT_THROW(Affecter(A1, Droit, 0, 0), EResultat);
}

TEST_F(RessourceCursus, RemplacerUnePeriodeLaisseLesAutres) {
    // The place in the list is the period: 0 for the year, here without a curriculum, then one for
    // each semester.
    Cursus->AffecterLesNumerosCursusParPeriode(L1, Semestres, Numeros{0, Droit, Droit});
    Cursus->AffecterLesNumerosCursusParPeriode(L1, Semestres, Numeros{0, Lettres, Droit});
    EXPECT_EQ(De(L1), "1:2 2:1 ");
    const std::string avant = Etat();
    // The same list again must change nothing; the comparison below covers this call too.
    Cursus->AffecterLesNumerosCursusParPeriode(L1, Semestres, Numeros{0, Lettres, Droit});
    // This list also clears period 1. As 99 doesn't exist, the whole call fails and period 1 must
    // still have its curriculum.
    EXPECT_THROW(Cursus->AffecterLesNumerosCursusParPeriode(L1, Semestres, Numeros{0, 0, 99}), Exception);
    EXPECT_THROW(Cursus->AffecterLesNumerosCursusParPeriode(L1, 0, Numeros{}), EResultat);
    EXPECT_EQ(Etat(), avant);
}

TEST_F(RessourceCursus, LesPersonnalisationsSuiventLaCopieEtPartentAvecLesCursus) {
    Cursus->AffecterLesNumerosCursusParPeriode(L1, Semestres, Numeros{0, Droit, Lettres});
    // The second subject has no contribution of that type: that is no error.
    Ref<IResultat> bilan =
        Cursus->PersonnaliserCursusDeRessourcesEtTypeTableau(Numeros{L1}, 1, true, OOT_ContinuerSiErreurRetourSucces);
    // One success out of two curricula, and the result as a whole is still no failure in this
    // mode.
    EXPECT_EQ(bilan.Exiger<IResultatOperationTableau>()->GetNbSucces(), 1);
    EXPECT_FALSE(bilan->EstEchec());
    // The second copy finds everything in place and must not double it: one personalisation for L1
    // and one for L2.
    for (int fois = 0; fois < 2; ++fois)
        Cursus->AffecterLesCursusDeLaRessource(L1, L2, OOT_AnnulerSiErreur);
    EXPECT_EQ(De(L2), De(L1));
    EXPECT_EQ(Xi<TXiPersonnalisationCursus>().NbArticles(), 2u);

    // Only period 1 held this curriculum, so each class keeps period 2 with the other one.
    Cursus->EnleverCursusAuxRessourcesTableau(Numeros{L1, L2}, Droit, OOT_AnnulerSiErreur);
    EXPECT_EQ(De(L1) + De(L2), "2:2 2:2 ");
    Cursus->EnleverTousLesCursusAuTableau(Numeros{L1, L2}, OOT_AnnulerSiErreur);
    // Both counts are unsigned, so a sum of 0 means that no assignment and no personalisation is
    // left.
    EXPECT_EQ(Xi<TXiRessourceCursus>().NbArticles() + Xi<TXiPersonnalisationCursus>().NbArticles(), 0u);
}

}  // namespace
