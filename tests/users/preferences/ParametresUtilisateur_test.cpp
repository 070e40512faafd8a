/*
 * Exercises the user preferences held by TParametresUtilisateur: how they notice a change, limit a
 * value, follow the displayed weeks and survive being written and read again. A fixture supplies a
 * test planning, a stopped clock and the pair Ecrire and Lire, which pass the preferences through
 * a binary stream that begins with its version. The reading tests feed Lire with our own streams,
 * with one of version 8 built byte by byte, with those of a script, and with cut or damaged ones.
 * The tables, the time settings and the calendar visibilities are shared state outside the
 * preferences, so a test sets them up before it builds or reads the preferences that depend on
 * them.
 */
#include "Dossier.h"
#include "netbase/forms/FichiersDeLaDoublure.h"
#include "objects/PlanningDEssai.h"
#include "objects/parameters/ParametresSy_Site.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/courses/TableSy_RelationParenteCours.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "users/preferences/SupParametresUtilisateur.h"
#include "users/preferences/display/SupVisibiliteCalendrier.h"

namespace {

// The year starts on Monday 3 September 2012 with five working days, and the dates expected below
// are counted from there. Member initialisers run before the constructor's body, so Temps is
// already bound to the base when the constructor fills it.
struct Preferences : testing::Test, PlanningDEssai {
    Preferences() {
        Temps.PremiereDate = EncoderDate(2012, 9, 3);
        Temps.JoursOuvres = {1, 2, 3, 4, 5};
    }

    // The version goes out before the body because Lire must know it before it can decode the
    // rest. The formatter writes into flux, so the content is taken only after both calls.
    static Octets Ecrire(TParametresUtilisateur& APreferences) {
        TFluxMemoire flux;
        auto formatter = CreerUnique<TBinaryFormatter>(flux);
        TParametresUtilisateur::EcrireVersion(*formatter);
        APreferences.EcrireParametresUtilisateur(*formatter);
        return flux.Contenu();
    }
    // To the last byte.
    static bool Lire(TParametresUtilisateur& APreferences, Octets AOctets) {
        // There are three outcomes. A refused version returns false before the preferences are
        // touched, a body that can't be decoded throws, and a body that leaves bytes unread
        // returns false. True therefore also proves that writer and reader agree on the length.
        TFluxMemoire flux(std::move(AOctets));
        auto formatter = CreerUnique<TBinaryFormatter>(flux);
        TypeVersion version;
        if (!TParametresUtilisateur::LireVersion(*formatter, version))
            return false;
        APreferences.LireParametresUtilisateur(*formatter, version);
        return flux.Reste() == 0;
    }

    // Stops time on Tuesday 15 January 2013. The weekday matters as well as the date, since an
    // archiving period below ends on the same weekday in another week.
    HorlogeArretee Horloge{EncoderDate(2013, 1, 15)};
    TParametresTemps& Temps = Base->Parametres<TParametresTemps>();
};

// Keeps only the last part of each event it is told of. The subscription below names the three
// leading parts, so what lands in Noms is the name of the preference that changed, in order of
// arrival and with repeats.
struct TPublisherTemoin : TPublisherStd {
    bool NotificationsSuspendues() const override { return false; }
    void Noter(TPublisher&, std::span<const Chaine> AEvenement, const void*) { Noms.push_back(AEvenement.back()); }
    TableauChaine Noms;
};

}  // namespace

// Assigning true first must leave the flag down, while assigning false in the first change below
// must raise it: a write counts when it changes something, not because it took place.
TEST_F(Preferences, SaventSiEllesOntChange) {
    TParametresUtilisateur p(*Base);
    p.AfficherSemainesCalendaires = true;
    EXPECT_FALSE(p.SontModifies());

    // The changes run one after the other on the same preferences and are not undone. Several go
    // through a nested object, such as the calculator, a sort list or the labels, and those must
    // still raise the flag of the preferences that own them.
    const std::function<void()> changements[] = {
        [&] { p.AfficherSemainesCalendaires = false; },
        [&] { p.RangRessourceEleve = 0; },
        [&] { p.Calculateur.PonderationsCalculateur.Set(VoeuCours, 49); },
        [&] { p.HoraireVisibleEcranZod.Assign({3}); },
        [&] { p.AffichageListeStages.Affecter(u"Nom.Rang", 1); },
        [&] { p.LibellesAffichage.SetValeur(CR_Matieres, GA_Liste, {PAI_Prenom}); },
        [&] { p.SetAfficherClasseSeuleSurGrille(false); }};
    for (const auto& changer : changements) {
        changer();
        // The loop variable is a reference into the array, so the subtraction gives the index of
        // the failing change. A copy would make it meaningless.
        EXPECT_TRUE(p.SontModifies()) << &changer - changements;
        p.SetSontModifies(false);
        EXPECT_FALSE(p.SontModifies());
    }
}

// An assignment yields the preference itself, so Get() on it reads the value that was kept and not
// the one that was offered. With five working days, 7 days to show become 5 and a last day of 6
// becomes 5.
TEST_F(Preferences, LimitentCeQuOnLeurDonne) {
    TParametresUtilisateur p(*Base);
    EXPECT_EQ((p.NombreJoursPlanning = 7).Get(), 5);
    EXPECT_EQ((p.DernierJourPlanning = 6).Get(), 5);
    // The days shown run from the first to the last: 4 here and the 5 kept just above give {4, 5}.
    p.PremierJourPlanning = 4;
    EXPECT_EQ(p.EnsJoursAAfficherPlanning(), (TJoursOuvres{4, 5}));
    // Impose is accepted, then APoser is offered and Impose is still there. The first line is
    // needed to show that the second had no effect.
    p.EtatPourCoursPoseManuellement = Impose;
    EXPECT_EQ((p.EtatPourCoursPoseManuellement = APoser).Get(), Impose);
    // These values end up replaced by a usable one: the default format becomes the fraction, the
    // dummy column the name, and typology 9 the number that stands for none.
    EXPECT_EQ((p.FormatParDefautDAffichagePonderations = FPDefaut).Get(), FPFraction);
    EXPECT_EQ((p.TriAffichage.ChampsListeEntreprise2 = ColEntrepriseBidon).Get(), ColEntrepriseNom);
    EXPECT_EQ((p.CreationCours.NumeroTypologie = 9).Get(), Xi<TXiTypologieCours>().NumeroTypologieAucune);
    // The colouring allowed depends on the kind of resource it is set for: by site is not kept for
    // SalleEx, which falls back to the subject.
    p.SetGenreAffichageCouleurCours(SalleEx, ACP_Site);
    EXPECT_EQ(p.GetGenreAffichageCouleurCours(SalleEx), ACP_Matiere);

    // The sort can hold the number of a family. Once that article is deleted the getter must
    // answer -1, or callers would go on sorting by a family that no longer exists.
    Cardinal famille = Xi<TXiFamille>().CreerArticle({.Ident = 40, .Genres = {GF_Classes}, .Nom = u"Niveau"});
    p.SetTriSelectionPromoEtudiants(Integer(famille));
    EXPECT_EQ(p.TriSelectionPromoEtudiants(), Integer(famille));
    Xi<TXiFamille>().SupprimerArticle(famille);
    EXPECT_EQ(p.TriSelectionPromoEtudiants(), -1);
}

TEST_F(Preferences, LesPeriodesSuiventLesSemainesAffichees) {
    TParametresUtilisateur p(*Base);
    TPublisherTemoin publisher;
    // Subscribed before the publisher is handed over and before the first change, so that Noms
    // starts with the first SetDomaineAffichage.
    publisher.Abonner({u"APPLICATION", u"UTILISATEUR", u"ApresModification"},
                      Lier<&TPublisherTemoin::Noter>(&publisher));
    p.SetPublisher(&publisher);

    // Week 1 begins on 3 September, so week 2 begins on the 10th and the Friday of week 4 is the
    // 28th. The archiving period ends in that same week 4, but on the stopped clock's weekday,
    // which gives the 25th.
    p.SetDomaineAffichage({2, 4});
    EXPECT_EQ(p.DatesServices[0], (TypeDateService{EncoderDate(2012, 9, 10), EncoderDate(2012, 9, 28)}));
    EXPECT_EQ(p.DatesArchivageCourriers[gacSMSParent].DateFin, EncoderDate(2012, 9, 25));  // a Tuesday, like today
    // With the whole year displayed there is nothing to narrow, and the service period returns to
    // its default value.
    p.SetDomaineAffichage(DomaineAnnee);
    EXPECT_EQ(p.DatesServices[3], TypeDateService());

    // A change in the nested calculator is announced under the same prefix as one in the
    // preferences themselves. The two domain changes give one name each, and the dates they move
    // add none.
    p.Calculateur.PlacementSurJourFerie = true;
    EXPECT_EQ(publisher.Noms, (TableauChaine{u"DomaineAffichage", u"DomaineAffichage", u"PlacementSurJourFerie"}));
}

// Extraction works on whole course families. Asking for one child brings its parent and the two
// other children, the simple course makes five, and the unknown 99 is dropped. Removing the parent
// then takes its children along and leaves the simple course alone.
TEST_F(Preferences, ExtraientLesFamillesDeCoursEtLesSeulesDemandesDeLUtilisateur) {
    Cardinal pere = AjouterCours([](TypeCours& ACours) { ACours.ParenteCours = CoursPere; });
    Cardinal simple = AjouterCours(), fils = 0;
    for (int i = 0; i < 3; ++i) {
        fils = AjouterCours([](TypeCours& ACours) { ACours.ParenteCours = CoursFils; });
        Ajouter<TXiRelationParenteCours>({.NumeroCoursPere = pere, .NumeroCoursFils = fils});
    }
    TExtractionCours cours(*Base);
    cours.ExtraireListeElements({fils, simple, 99}, true);
    EXPECT_EQ(cours.NombreElementsExtraits(), 5);
    cours.ExtraireElementNumero(pere, false);
    EXPECT_EQ(cours.ListeElementsExtraits(), TypeEnsembleCardinal{simple});

    // The first request has the right number but comes from a teacher, and the second comes from a
    // user with another number. Only the third matches on both kind and number, so a comparison on
    // the number alone would let the teacher's request in.
    auto& demandes = Xi<TXiDemandeReservation>();
    demandes.CreerArticle({.Ident = 1, .GenreDemandeur = ddrProfesseur, .NumeroDemandeur = 4});
    demandes.CreerArticle({.Ident = 2, .GenreDemandeur = ddrUtilisateur, .NumeroDemandeur = 5});
    Cardinal mienne = demandes.CreerArticle({.Ident = 3, .GenreDemandeur = ddrUtilisateur, .NumeroDemandeur = 4});
    TExtractionMesDemandes miennes(*Base, 4);
    miennes.ExtraireTousLesElements(true);
    EXPECT_EQ(miennes.ListeElementsExtraits(), TypeEnsembleCardinal{mienne});
}

// Writes on one time grid and reads on another, to separate what is scaled, limited, converted or
// left as it is. The grid must change after Ecrire and before the second preferences are built.
TEST_F(Preferences, SeRelisentSurUneAutreGrille) {
    Cardinal calendrier = 0;
    // Two calendars are made and the second one's number is kept, so the preference does not point
    // at the first article by chance. The label repeats a letter ident times, which keeps the
    // labels distinct.
    for (Cardinal ident : {7, 8})
        calendrier = Xi<TXiCalendrier>().CreerArticle({.Ident = ident, .Libelle = Chaine(ident, u'C')});
    Cardinal matiere = Xi<TXiMatiere>().CreerArticle({.Ident = 70, .Libelle = u"Droit"});

    TParametresUtilisateur ecrites(*Base);
    ecrites.NumeroCalendrierCourant = Integer(calendrier);
    ecrites.ConfirmationSuppressionCours = TypeConfirmationSuppressionCours(2);
    ecrites.MatieresExtraites.ExtraireElementNumero(matiere, true);
    ecrites.HoraireVisibleEcranZod.Assign({1, 5});
    ecrites.SetPlaceAIgnorerTauxOccupationRessource(99, true);
    // The end date is set one day after the stopped clock. On reading it comes back as the present
    // moment, while the start, 100, is unchanged.
    ecrites.DatesArchivageCourriers.Set(gacLettreParent, TypeDateArchivageCourriers{100, Maintenant() + 1});
    // These two names tell a last part that is the word itself, in whatever case, from one that
    // merely ends with it. The first is asked for again as an Integer and in another spelling, the
    // second still as a Cardinal.
    ecrites.AffichageCoursManques.Ajouter(u"Nom.LARGEUR", Cardinal(5));
    ecrites.AffichageCoursManques.Ajouter(u"Nom.MaLargeur", Cardinal(6));
    ecrites.ChoixCouleurSkin.Ajouter(u"Fond", 1);
    ecrites.ChoixCouleurSkin.Ajouter(u"Texte", 2);
    ecrites.LibellesAffichage.SetValeur(CR_Enseignants, GA_Liste, {PAI_Code});
    ecrites.AvecActivationCocheCoursAnnule = true;
    Octets flux = Ecrire(ecrites);

    Temps.PlacesParJour = 40;
    TParametresUtilisateur lues(*Base);
    // Only Fond is declared on the reading side. Its 0 is replaced by the 1 from the stream,
    // whereas Texte, which the reader does not know, is not added.
    lues.ChoixCouleurSkin.Ajouter(u"Fond", 0);
    ASSERT_TRUE(Lire(lues, flux));
    EXPECT_EQ(lues.NumeroCalendrierCourant, Integer(calendrier));
    EXPECT_EQ(lues.ConfirmationSuppressionCours, 2);
    EXPECT_EQ(lues.MatieresExtraites.ListeElementsExtraits(), TypeEnsembleCardinal{matiere});
    // Both positions are doubled by the finer grid, 1 to 2 and 5 to 10, so they keep pointing at
    // the same moment of the day. The ignored place 99 below is not rescaled and stays 99.
    EXPECT_EQ(lues.HoraireVisibleEcranZod.Items(), (std::vector{2, 10}));
    EXPECT_TRUE(lues.GetAIgnorerTauxOccupationRessource().at(99));
    EXPECT_EQ(lues.DatesArchivageCourriers[gacLettreParent], (TypeDateArchivageCourriers{100, Maintenant()}));
    EXPECT_EQ(lues.AffichageCoursManques.Get(u"Nom.Largeur", Integer()), 5);
    EXPECT_EQ(lues.AffichageCoursManques.Get(u"Nom.MaLargeur", Cardinal()), 6u);
    EXPECT_EQ(lues.ChoixCouleurSkin.Get(u"Fond", 0), 1);
    EXPECT_FALSE(lues.ChoixCouleurSkin.ProprieteExiste(u"Texte"));
    // The sort field for teachers was not set by the test. It follows from the label written
    // above, which shows the code alone in lists.
    EXPECT_EQ(lues.ParamsChampsTri.GetChampTriProf(GA_Liste), CT_Code);
    EXPECT_TRUE(lues.AvecActivationCocheCoursAnnule);
    // Reading fills in many values, yet the preferences must come out of it as unmodified, or
    // simply opening them would call for a save.
    EXPECT_FALSE(lues.SontModifies());
}

TEST_F(Preferences, CellesDeLaVersion8SontConverties) {
    Octets flux;
    // That many bytes, all zeros but the first ones.
    auto ajouter = [&](std::size_t ATaille, Octets APremiers = {}) {
        // The list is taken by value, so each call pads its own copy. What counts is the size:
        // resize fills up with zeros, and one wrong size would shift the fields that follow and
        // make Lire fail on its count of remaining bytes.
        APremiers.resize(ATaille);
        flux.insert(flux.end(), APremiers.begin(), APremiers.end());
    };
    ajouter(20, {0x55, 0x50, 0, 0, 8, 0, 0, 0, 0, 0, 0, 0, 4});
    ajouter(2, {0b10});              // the states locked for one course
    ajouter(6, {1});                 // courses placed by hand were imposed
    ajouter(6, {1, 0, 0, 0, 0, 1});  // colours by type; placement on holidays
    ajouter(25);
    ajouter(2, {0, 1});      // holidays don't count
    ajouter(134 + 16, {7});  // weightings by their numerator
    ajouter(2 + 4 + 1 + 4 + 1 + 4 + 1 + 1 + 1);
    ajouter(1 + 3 + 4 + 3 + 1, {1});  // the occupation over the year
    ajouter(26 + 2 + 4 + 1 + 12 + 4 + 7 * 9 + 2);
    ajouter(2, {0b10, 1});  // the states locked for several; parts go with their class
    ajouter(31 + 6 * 16 + 6 * 4 + 1 + 6 * 8);
    ajouter(2 + 4 + 14 * 4 + 8 + 8);
    // Four bytes come first, then one byte for each of 1008 places. The sixth byte of the block is
    // therefore the one with index 1.
    ajouter(4 + 1008, {0, 0, 0, 0, 0, 1});  // place 1 is ignored
    for (int document = 0; document < 12; ++document)
        ajouter(10, {'T', 'L', 'V', 't', 'l', 'v'});
    ajouter(12 + 8 + 4 + 2);
    // The last four bytes of the stream come back as the 96 expected at the end of the test, which
    // also shows that the sizes above add up to the right offset.
    ajouter(4, {96});

    TParametresUtilisateur p(*Base);
    ASSERT_TRUE(Lire(p, flux));
    EXPECT_EQ(p.EtatPourCoursPoseManuellement, Impose);
    EXPECT_EQ(p.GetGenreAffichageCouleurCours(EleveEx), ACP_Typologie);
    EXPECT_TRUE(p.Calculateur.PlacementSurJourFerie);
    EXPECT_EQ(p.Calculateur.AutorisationModifCoursVerrouilles, AMC_Jamais);
    EXPECT_EQ(p.FormatParDefautDAffichagePonderations, FPNumerateur);
    EXPECT_EQ(p.AfficherOccupAnnuelSelectionProf, SPAO_NonPondereeAnnuelle);
    // Two flags that stood on their own in the old stream end up as named entries of display
    // settings. The documents built above don't carry these names, so the conversion has to add
    // them.
    EXPECT_TRUE(p.AffichageCoursRessourcesMatiere.Get(u"IgnorerJoursFeries", false));
    EXPECT_TRUE(p.AffichageCoursRessourcesSalle.Get(u"RattacherTDOptions", false));
    EXPECT_TRUE(p.GetPlaceAIgnorerTauxOccupationRessource(1));
    // Neither 12 nor the column name further down is written in the stream. They have to come from
    // the preferences themselves when the old bytes offer nothing usable.
    EXPECT_EQ(p.NombreSemainePlanning, 12);
    EXPECT_EQ(p.RangFamilleCourante[GF_Cours], 1u);
    EXPECT_EQ(p.TrisArchivageCourriers[gacLettrePersonnel].NomColTri2, u"ColArcCourrierDate");
    EXPECT_EQ(p.ApportParDefautProfesseur, 96);
}

// The preferences that are one number or one text, by their names.
std::map<std::string, std::string> EnTextes(const TParametresUtilisateur& APreferences) {
    // Turns a value into the text that the other program writes. Text becomes UTF-8, a set becomes
    // the number made by its bits, so that bits 0 and 2 give 5, and the rest is converted to an
    // integer, so true gives 1. Because the branches are chosen at compile time, a type needs to
    // support only its own.
    auto texte = [](const auto& AValeur) {
        if constexpr (std::is_convertible_v<decltype(AValeur), VueChaine>)
            return std::string(TexteDe(EnOctetsUtf8(AValeur)));
        else if constexpr (requires { AValeur.to_ulong(); })
            return std::to_string(AValeur.to_ulong());
        else
            return std::to_string(Int64(AValeur));
    };
// The macro uses its argument twice, as the key and as the path to the member.
// P(Calculateur.PlacementSurJourFerie) gives the key with its dot, so renaming a member here
// changes a name that the script's files must also use.
#define P(Nom) \
    { #Nom, texte(APreferences.Nom.Get()) }
    // clang-format off
    return {
        P(ArretSur1erEchec), P(OccupationTotale), P(AfficherSemainesCalendaires), P(AfficherValeursActualisees),
        P(Calculateur.PlacementSurJourFerie), P(Calculateur.FractionnerCoursFixes), P(AfficherNumeroOrdreSessionCours),
        P(AfficherTousLesFils), P(EffectifClasseParDefaut), P(EffectifSallesParDefaut), P(PremierJourPlanning),
        P(DernierJourPlanning), P(NombreJoursPlanning), P(NombreSemainePlanning), P(NombreRessourcePlanning),
        P(ComptabiliserJoursFeries), P(AfficherServicesSansRubrique), P(FormatParDefautDAffichagePonderations),
        P(AfficherMatierePourServices), P(ImprimerDates), P(ConfirmerMessages), P(CalculerServicesDesCoursExtraits),
        P(RangRessourceEleve), P(ChoixComboBoxParent), P(RangRessourceClasse), P(SuiviHebdomadaireCFA),
        P(RecapitulatifAnnuelCFA), P(AffichageRealiseSemaineConcernee), P(GenreAffichageVolumeRestant),
        P(FiltrageDonneesActif), P(FiltrageDonneesCoursToutesRessources), P(AfficherMatiereDansListeIntervenant),
        P(OptionEnvoiZoDParEMail), P(FermerFenetreEnvoiAlerteParEMail), P(FamilleServiceProf),
        P(AfficherTestMailObjetVide), P(ComptabiliserCoursNonPlaces), P(AfficherOccupAnnuelSelectionProf),
        P(AfficherVolHoraireAnnuelSelectionDiplome), P(OccupationAffichageEnTaux), P(PlacementAutoAvecResoluteur),
        P(ChoixAffichageApportsMatiereDiplome), P(OccupationCompterCoursExtrait), P(OccupationCompterJoursFeries),
        P(OccupationCompterCoursNonPlaces), P(ComptabiliserCoursExtrait), P(AfficherPageHtmlModifiees),
        P(AfficherPageHtmlAJour), P(AffichageApportsMatiereAfficherModule), P(NiveauDeploiementApportMatiere),
        P(UniquementMatieresCompatibles), P(NiveauDeploiementAffModule), P(NiveauDeploiementAffCursusAvecModule),
        P(NiveauDeploiementAffCursusHorsModule), P(NiveauDeploiementLstSelectionCursus),
        P(FermerFenetreApresImportExport), P(SaisieCodeMatiereFacultative), P(SaisieCouleurMatiere),
        P(AfficherLesJoursVerticalementPlanning), P(AfficherLesJoursVerticalementZOD),
        P(AfficherPlanningEnJourEnSemaine), P(GroupeDeTravailCourant), P(ListeCourante), P(AffichageCourant),
        P(ChoixSaisieVoeuxIndispo), P(AffichageHintDatePlanningHebdommadaire), P(AffichageDureePlanningHebdommadaire),
        P(OccupationDureeBrute), P(UniquementMatieresDesDiplomes), P(OccupationMatiereCompterCoursExtrait),
        P(OccupationMatiereCompterJoursFeries), P(OccupationMatiereCompterCoursNonPlaces),
        P(AffichageDestinataireDemandeReservation), P(AfficherPartitionDansListe), P(SplitterAffichageProgramme),
        P(RechercheSalleLibreAuMoinsUneSemaine), P(ParametreAffectationDispo.GenreAffectationDispo),
        P(TriAffichage.ChampsListeDemandeReservation), P(TriAffichage.ChampsListeSuiviDeDemandes),
        P(TriAffichage.ChampsListeCours1), P(TriAffichage.ChampsListeCours2), P(TriAffichage.ChampsListeMatiere),
        P(TriAffichage.ChampsListeGroupe), P(TriAffichage.ChampsListeEleve1), P(TriAffichage.ChampsListeEleve2),
        P(TriAffichage.ChampsListeModule), P(TriAffichage.ChampsListeCursus), P(TriAffichage.ChampsListeSalle),
        P(TriAffichage.ChampsListeClasse), P(TriAffichage.ChampsListeProf), P(TriAffichage.ChampsListeParents1),
        P(TriAffichage.ChampsListeParents2), P(TriAffichage.ChampsListeSallesLibres),
        P(TriAffichage.ChampsListeAbsenceEleve), P(TriAffichage.ChampsListeCoursNonPlace1),
        P(TriAffichage.ChampsListeCoursNonPlace2), P(TriAffichage.ChampsListeEntreprise1),
        P(TriAffichage.ChampsListeEntreprise2), P(TriAffichage.ChampsListeMaitreDeStage1),
        P(TriAffichage.ChampsListeMaitreDeStage2), P(TriAffichage.ChampsListeStage),
        P(TriSelection.RangTri1SelectionMatiere), P(TriSelection.RangTri2SelectionMatiere),
        P(AfficherUniquementTypesUtilises), P(ApportParDefautProfesseur), P(IdentModeleCoursCourant), P(ChoixLangue),
        P(RepertoireExportAutoVindalor), P(ChoixCreationCoursAvecResidus),
        P(ChoixFenetresSelection.UniquementTypesCompatibles), P(AffichageSiteSiNonDefaut), P(RepertoireImportPhotos),
        P(RepertoireExportPhotos), P(ChoixSyntaxeImportPhotos), P(ChoixSyntaxeExportPhotos),
        P(DelimiteurSyntaxeNomPhotoPersonnalisee), P(ReduireTaillePhotos), P(AfficherUniquementEtudiantsPeriodeActive),
        P(AffichagePremierLigneMemo), P(AffichageLibelleHorairePlanning), P(CumulParPromotionsCoursManques),
        P(ConfirmationSuppressionCours), P(DecomptesCalculFamilleAvecTotal), P(AvecActivationCocheCoursAnnule)};
    // clang-format on
#undef P
}

// Checks the format in both directions against a script. The script writes streams with their
// expected values, each stream is read, compared and written again, and the script then reads our
// versions. The articles come first because the streams are read against this base.
TEST_F(Preferences, CellesDUnAutreProgrammeSontLuesEtIlRelitLesNotres) {
    DossierDEssai dossier;
    const std::string script = "tests/users/preferences/flux_de_preferences.py";
    Temps.PlacesParJour = 20;
    Xi<TXiMatiere>().CreerArticle({.Ident = 501, .Libelle = u"Chimie"});
    Xi<TXiTypologieCours>().CreerArticle({.Ident = 502, .Nom = u"TP"});
    Xi<TXiPonderation>().CreerArticle({.Ident = 503, .Numerateur = 90, .Denominateur = 60});
    for (Cardinal ident : {3, 5})
        Xi<TXiCalendrier>().CreerArticle({.Ident = ident, .Libelle = Chaine(ident, u'C')});

    ExecuterScript(script, "ecrire");
    std::ifstream liste(DossierProgramme() + "liste.txt");
    for (std::string nom; liste >> nom;) {
        SCOPED_TRACE(nom);
        TParametresUtilisateur lues(*Base);
        ASSERT_TRUE(Lire(lues, FichierDeLaDoublure(nom + ".flux")));

        auto textes = EnTextes(lues);
        // Names and values are separated by white space, so a value can't contain any. A name that
        // EnTextes does not list makes at() throw, which fails the test instead of skipping the
        // preference.
        std::ifstream ecrites(DossierProgramme() + nom + ".txt");
        for (std::string preference, valeur; ecrites >> preference >> valeur;)
            EXPECT_EQ(textes.at(preference), valeur) << preference;
        // Binary mode keeps the bytes from being altered as line ends. The temporary stream is
        // closed at the end of the statement, so the file is complete before the script rereads
        // it.
        std::ofstream(DossierProgramme() + nom + ".reecrit", std::ios::binary) << TexteDe(Ecrire(lues));
    }
    EXPECT_NO_THROW(ExecuterScript(script, "relire"));
}

TEST_F(Preferences, UnFluxCoupeEchoueEtAucunOctetAbimeNeLesFaitTomber) {
    TParametresUtilisateur ecrites(*Base);
    const Octets flux = Ecrire(ecrites);
    // The long middle is the document of the labels.
    for (std::size_t place = 0; place < flux.size(); place += place < 1400 || place + 700 > flux.size() ? 11 : 997) {
        // Each cut and each damaged byte is tried from a known state, since a failed reading may
        // leave the preferences half filled. The cut keeps the bytes before place, so at 0 the
        // stream is empty and must throw too.
        TParametresUtilisateur lues(*Base);
        EXPECT_THROW(Lire(lues, Octets(flux.begin(), flux.begin() + std::ptrdiff_t(place))), Exception) << place;
        Octets abime = flux;
        // Flipping all eight bits guarantees that the byte really changes, whatever it held: 0x00
        // becomes 0xFF.
        abime[place] ^= 0xFF;
        // A damaged byte may go unnoticed, be refused or throw an Exception, and all three are
        // accepted. Another type of exception is not caught here and fails the test.
        try {
            Lire(lues, abime);
        } catch (const Exception&) {
        }
    }
}

TEST_F(Preferences, SeulsLesCalendriersVisiblesOntUnRangQuandOnFiltre) {
    for (Cardinal ident : {3, 5, 9})
        Xi<TXiCalendrier>().CreerArticle({.Ident = ident, .Libelle = Chaine(ident, u'C')});
    // After the header come three entries, each an ident on four bytes and a flag. Ident 4 matches
    // no calendar, so only 3 and 9 give an article, and calendar 5 has no entry at all.
    TFluxMemoire flux({3, 0, 0, 0, 8, 0, 0, 0, /**/ 3, 0, 0, 0, 1, /**/ 4, 0, 0, 0, 1, /**/ 9, 0, 0, 0, 1});
    CreerVisibilitesCalendriers();
    ASSERT_TRUE(LireVisibilitesCalendriers(*CreerUnique<TBinaryFormatter>(flux)));
    EXPECT_EQ(XiVisibiliteCalendrier()->NbArticles(), 2u);

    TParametresUtilisateur p(*Base);
    // Ranks start at 0. Unfiltered, rank 1 is the second calendar; filtered, calendar 5 drops out
    // and rank 1 becomes the third. The rank functions are not given p, yet they follow its
    // filter. A negative rank gives 0, the number of no article.
    EXPECT_EQ(CalendrierDeRang(1), 2u);
    p.FiltrageDonneesActif = true;
    EXPECT_EQ(CalendrierDeRang(1), 3u);
    EXPECT_EQ(RangDuCalendrier(3), 1);
    EXPECT_EQ(CalendrierDeRang(-1), 0u);
    // The visibilities are created and released by hand, outside the fixture, so they have to be
    // released here to keep them out of the tests that follow.
    LibererVisibilitesCalendriers();
}
