// The calendars, and the settings whose change reaches further than their block.
#include "interfaces/bookings/ServiceSy_DemandeReservation.h"
#include "interfaces/establishment/ServiceSy_Calendrier.h"
#include "interfaces/parameters/ServiceSy_ParametresConfiguration.h"
#include "interfaces/parameters/ServiceSy_ParametresIndispoParDefaut.h"
#include "interfaces/parameters/ServiceSy_ParametresSites.h"
#include "interfaces/parameters/ServiceSy_ParametresTaches.h"
#include "interfaces/parameters/ServiceSy_ParametresTemps.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/parameters/ParametresSy_IndispoParDefaut.h"
#include "objects/parameters/ParametresSy_Taches.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_Appel.h"
#include "objects/tables/students/TableSy_Responsable.h"
#include "platform/time/Horloge.h"
#include "services/PlanningAvecServices.h"
#include "services/PlanningModifiable.h"

namespace {

// Changes calendars and settings through their services, then looks at the tables and blocks that
// the change must reach: phone codes, links between parts, courses, absences, roll calls and
// requests. The tests on the first date set up their articles on the old weeks, move the start of
// the year by two weeks and follow what is left. They then go back to the old date, which counts
// as another year. That order matters, as each step starts from the weeks left by the one before.
struct ReglagesDuPlanning : PlanningAvecServices {};

TEST_F(ReglagesDuPlanning, UnAdministrateurChangeDeCalendrierParDefaut) {
    Ref<IServiceCalendrier> service = Service<IServiceCalendrier>();
    const TXiCalendrier& table = Xi<TXiCalendrier>();
    Cardinal annuel = table.CalendrierParDefaut(), semestres = 0, autre = 0;
    // The planning may already have a default calendar, and a second one is refused, so one is
    // created only when there is none.
    if (!annuel)
        service->Creer(u"Année", 0, true, annuel);
    service->Creer(u"Semestres", annuel, false, semestres);
    EXPECT_THROW(service->Creer(u"Autre", 0, true, autre), EResultat);
    EXPECT_THROW(service->ModifierParDefaut(semestres), EResultat);  // nobody is connected

    // Connected from here to the end of the test. It must come after the refusal above, which
    // needs nobody connected.
    PlanningModifiable::Administrateur administrateur;
    // An empty result means done; the same request again gives a result to read, without an
    // exception.
    EXPECT_FALSE(service->ModifierParDefaut(semestres));
    EXPECT_EQ(table.ParDefaut.ListeNumeros({.EstParDefaut = true}), Numeros{semestres});
    EXPECT_TRUE(service->ModifierParDefaut(semestres));  // it is already

    TypeCalendrier calendrier = Lire<TXiCalendrier>(annuel);
    // The copy asks for the mark of default as well as a new label. Modifier must not move the
    // mark, which stays with the semesters.
    calendrier.EstParDefaut = true;
    calendrier.Libelle = u"An";
    service->Modifier(annuel, calendrier);
    EXPECT_EQ(table.CalendrierParDefaut(), semestres);
    // The annual calendar is no longer the default, so its use by Latin is what prevents the
    // deletion. Moving Latin to the other one frees it.
    Changer<TXiRessource>(Latin, [&](TypeRessource& A) { A.NumeroCalendrier = annuel; });
    EXPECT_THROW(service->Supprimer(annuel), EResultat);
    Changer<TXiRessource>(Latin, [&](TypeRessource& A) { A.NumeroCalendrier = semestres; });
    service->Supprimer(annuel);
    EXPECT_FALSE(table.Existe(annuel));
}

TEST_F(ReglagesDuPlanning, SansElevesLesLiensEntreClassesDisparaissent) {
    Service<IServiceParametresConfiguration>()->ModifierGestionParEleves(false);
    EXPECT_FALSE(Base->Parametres<TParametresConfiguration>().GestionParEleves);
    // Only some of the links go: B1 with A2 is cut, while A1 with Latin must stay.
    EXPECT_FALSE(Xi<TXiLiensPartie>().LienEntreParties(B1, A2));
    EXPECT_TRUE(Xi<TXiLiensPartie>().LienEntreParties(A1, Latin));
}

TEST_F(ReglagesDuPlanning, QuiAvaitLIndicatifParDefautSuit) {
    // Leaves all but the name and the prefix of the mobile phone at their defaults.
    auto creer = [&](const Char* ANom, const Char* AIndicatif) {
        TypeResponsable responsable{.Nom = ANom};
        responsable.TelephonePortable.Indicatif = AIndicatif;
        return Ajouter<TXiResponsable>(responsable);
    };
    Cardinal avecPlus = creer(u"A", u"+33"), sansPlus = creer(u"B", u"33"), belge = creer(u"C", u"32");
    Ref<IServiceParametresConfiguration> service = Service<IServiceParametresConfiguration>();
    // The first call sets a known default. The next two each replace it, so whoever had +33 or 33
    // goes to +41 and then to 44: a prefix matches with or without its plus sign.
    for (const Char* indicatif : {u"+33", u"+41", u"44"})
        service->ModifierIndicatifSMSDefaut(indicatif);
    for (Cardinal responsable : {avecPlus, sansPlus})
        EXPECT_EQ(Lire<TXiResponsable>(responsable).TelephonePortable.Indicatif, u"44");
    // 32 is never the default at any step, so it must not move.
    EXPECT_EQ(Lire<TXiResponsable>(belge).TelephonePortable.Indicatif, u"32");
}

TEST_F(ReglagesDuPlanning, CeQuiNExistePasNeChangeRien) {
    // Out of order and with 5 twice; the block is expected to hold the set of 3 and 5.
    const Integer places[] = {5, 3, 5};
    Ref<IServiceParametresIndispoParDefaut> indispos = Service<IServiceParametresIndispoParDefaut>();
    indispos->ModifierIndispoParDefaut(SalleEx, places, places);
    indispos->ModifierIndispoParDefaut(ProfesseurEx, places, {});
    const auto& bloc = Base->Parametres<TParametresIndispoParDefaut>();
    EXPECT_EQ(bloc.IndisponibilitesParDefaut(Professeur), (TypeEnsembleInteger{3, 5}));
    // Classes were named in neither call and must have nothing.
    EXPECT_EQ(bloc.IndisponibilitesParDefaut(Classe).Count(), 0);

    // 0 and 4 are ignored without an error, and only 2 is turned on. Checking 1 and 3 shows that
    // they don't spill over to a neighbour.
    for (Cardinal pause : {0, 2, 4})
        Service<IServiceParametresSites>()->ModifierActivationPause(pause, true);
    const auto& sites = Base->Parametres<TParametresSite>();
    EXPECT_TRUE(!sites.PauseSiteActive(1) && sites.PauseSiteActive(2) && !sites.PauseSiteActive(3));

    Ref<IServiceParametresTaches> taches = Service<IServiceParametresTaches>();
    taches->ModifierParametresImportASCII(tiaSalle, u"f.xml", u"D", true, FE_HeureFixe, 0.5, 3);
    EXPECT_EQ(Base->Parametres<TParametresTaches>().ImportAutoASCII[tiaSalle]->NomFormat, u"f.xml");
    // A number outside the list of imports is refused; it would otherwise be used as an index.
    EXPECT_THROW(taches->ModifierParametresImportASCII(TypeImportAsciiAutomatique(99), {}, {}, true, {}, {}, 0),
                 EResultat);
}

TEST_F(ReglagesDuPlanning, LesFamillesPerdentLesSemainesHorsDeLAnnee) {
    Ref<IServiceParametresTemps> service = Service<IServiceParametresTemps>();
    service->ModifierDomaineVerrouillage({20});
    // The clock stands in week 10, which isn't over. Weeks 1 to 9 are closed and added to week 20,
    // locked before.
    HorlogeArretee dixiemeSemaine(Jour(10, 3));
    service->CloturerLesSemainesEcoulees();
    EXPECT_EQ(Base->Parametres<TParametresTemps>().DomaineVerrouillage.Get(), Semaines(1, 9) + TypeDomaine{20});
    // Gives the Ident and not the number, so that a course can still be found, or found missing,
    // after the others around it are deleted. The number of weeks is set to match the domain.
    auto poser = [&](TypeDomaine ASemaines, TypeEtatCours AEtat) {
        Cardinal cours = Poser(4, ASemaines, {Curie, A1});
        Changer<TXiCours>(cours, [&](TypeCours& A) {
            A.Etat = AEtat;
            A.NombreSemaines = ASemaines.NombreSemaines();
        });
        return Lire<TXiCours>(cours).Ident;
    };
    // With two weeks cut from the start, week n becomes n - 2. The first child, on weeks 1 and 2,
    // has nothing left; 3 to 6 become 1 to 4, and 2 to 7 become 1 to 5.
    Cardinal fils1 = poser({1, 2}, Pose), fils2 = poser(Semaines(3, 6), Pose), fils3 = poser(Semaines(2, 7), Pose);
    Cardinal pere = poser(Semaines(1, 7), Pose), fige = poser({2, 4}, Impose), perdu = poser({1}, TjsPose);
    // Looked up again at each use; 0 means that the course is gone.
    auto numero = [&](Cardinal AIdent) { return Xi<TXiCours>().NumeroDIdent(AIdent); };
    Adopter(numero(pere), {numero(fils1), numero(fils2), numero(fils3)});

    auto absence = [&](Cardinal ADebut, Cardinal AFin) {
        return Lire<TXiAbsenceEleve>(Ajouter<TXiAbsenceEleve>({.SemaineDebut = ADebut,
                                                               .PlaceDebut = 7,
                                                               .SemaineFin = AFin,
                                                               .PlaceFin = 9,
                                                               .NumeroEleve = Alice}))
            .Ident;
    };
    // The first absence ends in week 2 and vanishes. The second, from week 2 to 5, loses its first
    // week and becomes 1 to 3.
    Cardinal perdue = absence(1, 2), entamee = absence(2, 5);
    // All three weeks are kept by the change, so no roll call may be lost: 3, 5 and 4 become 1, 3
    // and 2.
    for (Cardinal semaine : {3, 5, 4})
        Ajouter<TXiAppel>({.NumeroCours = numero(fils2), .Semaine = semaine});

    // Fourteen days later is two weeks, the second value. The locked weeks are emptied and not
    // shifted.
    service->ModifierPremiereDate(Rentree + 14, 2);
    EXPECT_EQ(Base->Parametres<TParametresTemps>().DomaineVerrouillage.Get(), TypeDomaine());
    EXPECT_EQ(numero(fils1), 0u);
    EXPECT_EQ(numero(perdu), 0u);
    // Weeks 2 and 4 lose the first and keep the second, now week 2.
    EXPECT_EQ(Lire<TXiCours>(numero(fige)).DomaineCours, TypeDomaine{2});
    EXPECT_EQ(Lire<TXiCours>(numero(pere)).DomaineCours, Semaines(1, 5));
    EXPECT_EQ(Lire<TXiCours>(numero(fils3)).DomaineCours, Semaines(1, 5));
    // The relations follow the weeks of the parent, 1 to 7 cut to 1 to 5, and not those of each
    // child.
    for (Cardinal relation : Xi<TXiRelationCours>().RelationsDuCours(numero(pere)))
        EXPECT_EQ(Lire<TXiRelationCours>(relation).DomaineRelation, Semaines(1, 5));
    const TXiAbsenceEleve& absences = Xi<TXiAbsenceEleve>();
    EXPECT_FALSE(absences.NumeroDIdent(perdue));
    const TypeAbsenceEleve& reste = Lire<TXiAbsenceEleve>(absences.NumeroDIdent(entamee));
    EXPECT_TRUE(reste.SemaineDebut == 1 && reste.SemaineFin == 3);
    // The absence began at place 7 of a week that is gone, so what remains starts at the first
    // place of the new week 1.
    EXPECT_EQ(reste.PlaceDebut, 0);
    EXPECT_EQ(Xi<TXiAppel>().AppelsDuCours(numero(fils2)).size(), 3u);

    service->ModifierPremiereDate(Rentree, 0);  // another year
    EXPECT_EQ(absences.NbArticles() + Xi<TXiAppel>().NbArticles(), 0u);
    // In another year the courses keep their weeks as they are, while absences and roll calls are
    // all deleted.
    EXPECT_EQ(Lire<TXiCours>(numero(fils3)).DomaineCours, Semaines(1, 5));
}

TEST_F(ReglagesDuPlanning, UneDemandeSuitSonCours) {
    Cardinal demandes[2] = {}, cours[2] = {};
    // The first request covers weeks 1 and 2, the second weeks 1 to 4; each creates its own
    // course.
    for (int i : {0, 1})
        Service<IServiceDemandeReservation>()->CreerSansCourExistant(
            ddrProfesseur, Curie, 4, Semaines(1, i ? 4 : 2), 0, 0, 0, 0, P1, 0, 30, 8 + 8 * i, eld_Libre,
            Numeros{L1, Labo1}, {}, {}, {}, cours[i], demandes[i]);
    Service<IServiceParametresTemps>()->ModifierPremiereDate(Rentree + 14, 2);
    // Both weeks of the first request are cut, so the request and its course go together.
    EXPECT_FALSE(Xi<TXiDemandeReservation>().Existe(demandes[0]) || Xi<TXiCours>().Existe(cours[0]));
    EXPECT_EQ(Lire<TXiDemandeReservation>(demandes[1]).DomaineDemande, Semaines(1, 2));
    // The weeks may be among the set ones or the potential ones; their sum must match the request,
    // whose weeks 3 and 4 are now 1 and 2.
    EXPECT_EQ(Lire<TXiCours>(cours[1]).DomaineCours + Lire<TXiCours>(cours[1]).DomainePotentiel, Semaines(1, 2));
    Service<IServiceParametresTemps>()->ModifierPremiereDate(Rentree, 0);
    EXPECT_EQ(Xi<TXiDemandeReservation>().NbArticles(), 0u);
}

}  // namespace
