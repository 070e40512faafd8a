// What is asked before a course or its resources change.
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"
#include "rules/Faculte.h"
#include "rules/courses/SupEdite.h"
#include "rules/courses/SupModifExistenceCours.h"
#include "rules/resources/SupRelationProfesseurDiplome.h"

namespace {

struct EditionCours : Faculte {
    // AFin is the last place taken, not the one after it: 0 to 8 blocks a course that begins at 8.
    // A GRVoeu is stored in the same way but takes no week away from the resource.
    void RendreIndisponible(Cardinal ARessource, Integer ADebut, Integer AFin, TypeDomaine ASemaines,
                            TypeGenreDisponibilite AGenre = GRDisponibilite) {
        Ajouter<TXiDisponibiliteRessource>({.Genre = AGenre,
                                            .NumeroRessource = ARessource,
                                            .PlaceDebut = ADebut,
                                            .PlaceFin = AFin,
                                            .DomaineDisponibilite = ASemaines});
    }
};

TEST_F(EditionCours, UneRessourceEstLibreQuandNiElleNiSesCousinesNeSontPrises) {
    // It fills places 8 to 11, four places from its start. Of Curie's courses, the one at 6 fills
    // 6 to 9 and meets it, while the one at 4 fills 4 to 7 and doesn't.
    Cardinal cours = Poser(8, Semaines(1, 20), {Pascal});
    Poser(6, Semaines(1, 2), {Curie});  // overlaps its first two places
    Poser(4, Semaines(3, 4), {Curie});  // ends when it begins
    Poser(11, Semaines(5, 5), {L1});    // whose parts can't come
    Poser(8, Semaines(6, 6), {A1});     // linked to the option
    RendreIndisponible(Curie, 0, 8, Semaines(7, 8));
    RendreIndisponible(Curie, 8, 9, Semaines(9, 9), GRVoeu);
    RendreIndisponible(L1, 10, 30, Semaines(10, 10));
    // Gives the weeks in which the resource is not free, since the free ones are taken away from
    // the year: [] means free all year.
    auto libres = [&](Cardinal ARessource, const TypeOptionsDomaineLibre& AOptions = {}) {
        return (DomaineAnnee - DomaineLibreRessource(ARessource, cours, DomaineAnnee, AOptions)).ToString();
    };
    EXPECT_EQ(libres(Curie), u"[1..2,7..8]");
    EXPECT_EQ(libres(Curie, {.AvecIndisponibilites = false}), u"[1..2]");
    EXPECT_EQ(libres(Pascal), u"[1..20]");  // she is there
    // Only the course itself keeps Pascal busy, and when no room is required that doesn't count.
    EXPECT_EQ(libres(Pascal, {.NombreSallesRequises = 0}), u"[]");
    // Latin is taken in week 5 by its class L1, in week 6 by its link with A1, and in week 10
    // because L1 is unavailable. A2 has no link with A1 and so keeps week 6. Amphi keeps week 10,
    // as the unavailability of L1 goes down to its parts but not up to the group.
    EXPECT_EQ(libres(Latin), u"[5..6,10]");
    EXPECT_EQ(libres(A2), u"[5,10]");
    EXPECT_EQ(libres(Amphi), u"[5..6]");
    EXPECT_EQ(libres(L2), u"[]");
}

TEST_F(EditionCours, UnGroupeDeSallesALesSallesQuIlDit) {
    Cardinal cours = Poser(0, Semaines(1, 10), {Curie});
    AjouterAuCours(cours, Labos, Semaines(1, 3));
    AjouterAuCours(cours, Labo1, Semaines(1, 2));
    Cardinal troisieme = AjouterAuCours(cours, Labos, {2});
    Poser(3, Semaines(2, 3), {Labo2, Labos});
    // Labos has three rooms, and the course at 3 shares place 3 with this one. Week 1 uses two of
    // them (Labos, Labo1), week 2 five and week 3 three (Labos here, Labo2 and Labos there), so
    // only weeks 2 and 3 are full.
    EXPECT_EQ(DomaineLibreRessource(Labos, cours, Semaines(1, 10)).ToString(), u"[1,4..10]");
    EXPECT_EQ(DomaineLibreRessource(Labo2, cours, Semaines(1, 10)).ToString(), u"[1,4..10]");
    // Without this relation week 2 still uses four rooms out of three.
    EXPECT_EQ(DomaineLibreRessource(Labos, cours, {2}, {.RelationsExclues = {troisieme}}).ToString(), u"[]");

    Cardinal aPoser = AjouterCours([](TypeCours& ACours) { ACours.DomainePotentiel = Semaines(1, 10); });
    for (int i = 0; i < 3; ++i)
        troisieme = AjouterAuCours(aPoser, Labos, Semaines(5, 6));
    // The course's own three requests fill the group in weeks 5 and 6. Weeks 2 and 3, full for the
    // course above, are free for this one, which was given no place.
    EXPECT_EQ(DomaineLibreRessource(Labos, aPoser, Semaines(1, 10)).ToString(), u"[1..4,7..10]");
    EXPECT_EQ(DomaineLibreRessource(Labos, aPoser, Semaines(1, 10), {.RelationsExclues = {troisieme}}).ToString(),
              u"[1..10]");
}

TEST_F(EditionCours, LesCoursSontClassesSelonLeRemplacant) {
    Cardinal libre = Poser(0, Semaines(1, 4), {Curie}), enPartie = Poser(8, Semaines(1, 4), {Curie});
    Cardinal pris = Poser(16, Semaines(1, 4), {Curie}), sansElle = Poser(20, Semaines(1, 4), {L2});
    Cardinal avecLui = Poser(24, Semaines(1, 4), {Curie, Pascal});
    Poser(8, {1}, {Pascal});
    Poser(16, Semaines(1, 4), {Pascal});
    // Pascal would replace Curie. He is free for libre, busy in week 1 only for enPartie, and busy
    // in all four weeks for pris, which is looked at but goes in neither set. The same holds for
    // avecLui, where he already is. A course without Curie and a number without a course are left
    // out of Traites.
    TypeClassementCours classement =
        ClasserCoursSelonRessource(TableauCardinal{libre, enPartie, pris, sansElle, avecLui, 99}, Pascal,
                                   {.Remplacee = Curie, .Domaine = Semaines(1, 30)});
    EXPECT_EQ(classement.Complets, (TypeEnsembleCardinal{libre}));
    EXPECT_EQ(classement.Partiels, (TypeEnsembleCardinal{enPartie}));
    EXPECT_EQ(classement.Traites, (TypeEnsembleCardinal{libre, enPartie, pris, avecLui}));
    EXPECT_EQ(classement.Domaine.ToString(), u"[1..4]");
    // Asks whether anyone else stays once this resource is taken out: Curie is alone in libre.
    EXPECT_FALSE(CoursGardeAutreRessource(Curie, libre, DomaineAnnee));
    EXPECT_TRUE(CoursGardeAutreRessource(Curie, avecLui, DomaineAnnee));
    EXPECT_TRUE(CoursGardeAutreRessource(Pascal, libre, DomaineAnnee));  // who isn't in it
}

TEST_F(EditionCours, UnLienUnitDeuxPartiesQuiPeuventSeSuivre) {
    Poser(0, {1}, {A2});
    Poser(2, {1}, {Latin});
    EXPECT_EQ(TesterCompatibiliteLienPartie(A1, A2), clPossible);
    EXPECT_EQ(TesterCompatibiliteLienPartie(A2, Latin), clEmploisDuTemps);
    EXPECT_EQ(TesterCompatibiliteLienPartie(L1, A1), clDejaAffiliees);
    EXPECT_EQ(TesterCompatibiliteLienPartie(A1, L1), clDejaAffiliees);
    EXPECT_EQ(TesterCompatibiliteLienPartie(L1, B1), clDejaAffiliees);  // both in Amphi
    EXPECT_EQ(TesterCompatibiliteLienPartie(L1, Labos), clGenresIncorrects);
    EXPECT_EQ(TesterCompatibiliteLienPartie(A1, A1), clInexistante);
    EXPECT_EQ(TesterCompatibiliteLienPartie(A1, 99), clInexistante);

    Poser(0, {1}, {L2});
    EXPECT_TRUE(EmploisDuTempsCompatibles(B1, Latin, false));
    // With true, the courses of the class count too: L2, the class of B1, is at places 0 to 3 in
    // week 1, and Latin at 2 to 5.
    EXPECT_FALSE(EmploisDuTempsCompatibles(B1, Latin, true));
    EXPECT_TRUE(EmploisDuTempsCompatibles(B1, A1, true));
    RendreIndisponible(L2, 3, 5, Semaines(1, 2));
    // B1 follows the unavailability of L2, whose place 3 is the last place of A2's course in week
    // 1. Nothing makes A1 or its class unavailable.
    EXPECT_FALSE(RessourceDisponiblePourCours(B1, A2));
    EXPECT_TRUE(RessourceDisponiblePourCours(A1, A2));

    // Whose weeks aren't chosen yet.
    const Cardinal mobile = AjouterCours([](TypeCours& A) {
        A.CoursMobile = true;
        A.DomainePotentiel = Semaines(5, 8);
    });
    // Both parts are now in one course and would have to attend at once, so the pair that was
    // possible at the start of the test clashes, on potential weeks alone.
    for (Cardinal partie : {A1, A2})
        AjouterAuCours(mobile, partie, Semaines(5, 8));
    EXPECT_EQ(TesterCompatibiliteLienPartie(A1, A2), clEmploisDuTemps);
}

using Parametres = TypeParamModifExistenceCours;
TEST_F(EditionCours, LesSemainesNeChangentQueDansLeursLimites) {
    Base->Parametres<TParametresTemps>().DomaineVerrouillage = TypeDomaine{1};
    Cardinal fixe = Poser(0, Semaines(1, 6), {Curie});
    Changer<TXiCours>(fixe, [](auto& ACours) { ACours.NombreSemaines = 6; });
    Cardinal pere = Poser(0, {}, {}), pose = Poser(4, Semaines(2, 3), {}), mobile = Poser(8, {}, {});
    Adopter(pere, {pose, mobile});
    // The family has no slack: the father has four weeks, 2 to 5, of which pose holds 2 and 3, and
    // mobile needs both 4 and 5.
    for (Cardinal numero : {pere, pose, mobile})
        Changer<TXiCours>(numero, [&](auto& ACours) {
            ACours.CoursMobile = true;
            ACours.DomaineCours = numero == mobile ? TypeDomaine() : Semaines(2, 3);
            ACours.DomainePotentiel = numero == mobile ? Semaines(4, 5) : Semaines(2, 5);
            ACours.NombreSemaines = numero == pere ? 4 : 2;
            ACours.Etat = numero == pose ? Pose : APoser;
        });

    // Giving week 4 to pose would leave mobile only week 5 for its two sessions, and taking 5 from
    // mobile would leave it only 4. Three sessions don't fit in weeks 4 and 5, but do once 6 is
    // added.
    const struct {
        Cardinal Cours;
        Parametres Demande;
        TypeTestModifExistence Issue;
    } cas[] = {
        {fixe, {.DCAAjouter = Semaines(5, 8)}, mePossible},
        {fixe, {.DCAAjouter = Semaines(5, 6)}, meSansEffet},
        {fixe, {.DCAEnlever = Semaines(1, 2)}, meRefusee},  // the first is locked
        {fixe, {.DCAAjouter = {9}, .DCAEnlever = Semaines(2, 6)}, mePossible},
        {fixe, {.DPAAjouter = {9}}, meRefusee},
        {fixe, {.NouvNbSeances = 5}, meRefusee},
        {fixe, {}, meSansEffet},
        {pose, {.DCAEnlever = Semaines(2, 3)}, mePlusAucuneSemaine},
        {pose, {.DCAEnlever = Semaines(2, 3), .RemplacementPeriode = true}, meRefusee},
        {pose, {.DCAAjouter = {4}}, meFamilleALEtroit},
        {mobile, {.DPAEnlever = {5}}, meFamilleALEtroit},
        {mobile, {.DPAEnlever = {5}, .NouvNbSeances = -1}, meFamilleALEtroit},
        {mobile, {.DPAAjouter = {6}}, mePossible},
        {mobile, {.NouvNbSeances = 3}, meFamilleALEtroit},
        {mobile, {.DPAAjouter = {6}, .NouvNbSeances = 3}, mePossible},
        {mobile, {.DPAEnlever = Semaines(4, 5)}, mePlusAucuneSemaine},
    };
    UInt64 version = Xi<TXiCours>().Version();
    for (const auto& c : cas) {
        Parametres demande = c.Demande;
        EXPECT_EQ(TesterParamModifExistenceCours(c.Cours, demande), c.Issue) << &c - cas;
    }
    // Testing a change must not write anything to the table.
    EXPECT_EQ(Xi<TXiCours>().Version(), version);
    Changer<TXiCours>(fixe, [](auto& ACours) { ACours.Etat = Impose; });
    Parametres demande{.DCAAjouter = {7}, .LeVerrouillageEstActif = true};
    // Adding weeks to this course was possible above; it is refused now that its state is Impose
    // and the request says that locking is active.
    EXPECT_EQ(TesterParamModifExistenceCours(fixe, demande), meRefusee);
}

}  // namespace
