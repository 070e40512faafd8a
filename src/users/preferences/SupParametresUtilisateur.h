#pragma once
// How one user of the product likes to see and enter things. The other programs edit and save these preferences; this
// server reads them when somebody opens the secretariat's space, and takes the few that it needs.
//
// They refer to one planning, and must not outlive it. FluxParametresUtilisateur.cpp has their stored form.
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/BaseXiSy.h"
#include "objects/values/Type_RessourceEx.h"
#include "objects/values/bookings/Type_DemandeReservation.h"
#include "objects/values/courses/Type_EtatCours.h"
#include "objects/values/courses/Type_FormatPonderationStr.h"
#include "objects/values/resources/Type_GenreFamilles.h"
#include "objects/values/web/Type_GenreAffichageCouleurCours.h"
#include "objects/values/web/Type_PublicationSurInternet.h"
#include "users/preferences/ExtractionElements.h"
#include "users/preferences/ParametresUtilisateurCalculateur.h"
#include "users/preferences/ParametresUtilisateurCreationCours.h"
#include "users/preferences/ParametresUtilisateurSelection.h"
#include "users/preferences/ProprietesAvecEtats.h"
#include "users/preferences/Type_ArchivageCourriers.h"
#include "users/preferences/Type_ChoixLangue.h"
#include "users/preferences/Type_ParametreTableGenreAffichageOccup.h"
#include "users/preferences/Types_ParametresUtilisateur.h"
#include "users/preferences/columns/ParametresUtilisateurAffichageTri.h"
#include "users/preferences/display/ParametresUtilisateurHoraire.h"
#include "users/preferences/display/Type_ChampsTri.h"

using TArrayColonnesCumulCoursManques = std::vector<TypeColonneCoursManques>;
template <class T>
using ParGenreDeFamilles = Tableau<TypeGenreFamilles, T>;

class TParametresUtilisateur : public TPreferences {
    TBaseXiSy& FBaseXi;  // before the preferences, whose defaults ask it

public:
    // They become the current preferences of that base, for as long as they live or until others are made.
    explicit TParametresUtilisateur(TBaseXiSy& ABaseXi);
    ~TParametresUtilisateur() override;

    // False, with nothing more read, when the stream isn't one of preferences.
    static bool LireVersion(IFormatter& AFormatter, TypeVersion& AVersion);
    // Raises when the stream is cut or damaged; what was read until then stays.
    void LireParametresUtilisateur(IFormatter& AFormatter, const TypeVersion& AVersion);
    static void EcrireVersion(IFormatter& AFormatter);
    void EcrireParametresUtilisateur(IFormatter& AFormatter);

    bool SontModifies() const override;
    void SetSontModifies(bool AModifies) override;

    // General.
    TParametresUtilisateurCalculateur Calculateur{this};
    TParametresUtilisateurAffichageTri TriAffichage{this};
    TParametresUtilisateurSelectionTri TriSelection{this};
    TParametresUtilisateurCreationCours CreationCours{this, FBaseXi};
    TParametreVoeuxEtIndispo ParametreAffectationDispo{this};
    TParametresUtilisateurFenetresSelection ChoixFenetresSelection{this};
    Preference<TypeChoixLangue> ChoixLangue{
        *this, TChoixLangue::TypeChoixLangueEnCours(), {.Cle = u"ChangementLangue"}};

    TypeLibellesAffichage LibellesAffichage;
    TypeChampsTri ParamsChampsTri;
    void InitialiserParametresPourLibelleAffichage() { LibellesAffichage.InitialiserParametresPourLibelleAffichage(); }
    void InitialiserParamsChampsTri() { ParamsChampsTri.InitialiserParametresPourChampsTri(LibellesAffichage); }

    // Plannings and timetables. The periods of services and archives follow the weeks that are shown.
    TypeDomaine DomaineAffichage() const { return FDomaineAffichage; }
    TypeDomaine DomaineAffichageNonVerrouille() const { return DomaineAffichage() - Temps().DomaineVerrouillage; }
    void SetDomaineAffichage(TypeDomaine ADomaine);

    Preference<TypeJourSy> PremierJourPlanning{
        *this, PremierJour(), {JourOuvreOu(&TParametresUtilisateur::PremierJour)}};
    Preference<TypeJourSy> DernierJourPlanning{
        *this, DernierJour(), {JourOuvreOu(&TParametresUtilisateur::DernierJour)}};
    TJoursOuvres EnsJoursAAfficherPlanning() const;
    Preference<Integer> NombreJoursPlanning{
        *this, 3, {[this](Integer ANombre) { return std::min(ANombre, Temps().JoursOuvres.Count()); }}};
    Preference<Integer> NombreSemainePlanning{*this, 12};
    Preference<Integer> NombreRessourcePlanning{*this, 12};
    Preference<Integer> NombreGrilleZOD{*this, 1};
    Preference<TypeListeRessourceEx> ListeRessourceGrilleZOD{*this};
    Preference<TypeEnsembleCardinal> ListeRessourcesPlanningGeneral{*this};
    Preference<Boolean> AfficherLesJoursVerticalementPlanning{*this, false};
    Preference<Boolean> AfficherLesJoursVerticalementZOD{*this, true};
    Preference<Integer> AfficherPlanningEnJourEnSemaine{*this, 0};
    Preference<Boolean> AfficherSemainesCalendaires{*this, true};
    Preference<Boolean> AffichageHintDatePlanningHebdommadaire{*this, false};
    Preference<Boolean> AffichageDureePlanningHebdommadaire{*this, false};
    Preference<Boolean> AffichageLibelleHorairePlanning{*this, true};
    Preference<Boolean> AffichageSiteSiNonDefaut{*this, false};
    Preference<Boolean> AffichagePremierLigneMemo{*this, true};
    Preference<TypeNumeroOrdreSeance> AfficherNumeroOrdreSessionCours{*this, TNOS_Sans};
    Preference<Integer> NumeroCalendrierCourant{*this, 0};
    Preference<TDateTime> LogisticienSalleOuvertureJour{*this, AujourdhuiDansLAnnee()};
    TParametresUtilisateurHoraire HoraireVisibleEcranZod{this};
    TParametresUtilisateurHoraire HoraireVisibleImpressionZod{this};
    TParametresUtilisateurHoraire HoraireVisibleEcranPlanning{this};
    TParametresUtilisateurHoraire HoraireVisibleImpressionPlanning{this};

    // By the subject, in place of the site, while the planning has no sites.
    TypeGenreAffichageCouleurCours GetGenreAffichageCouleurCours(TypeGenreRessourceEx AIndex) const;
    void SetGenreAffichageCouleurCours(TypeGenreRessourceEx AIndex, TypeGenreAffichageCouleurCours AGenre) {
        FGenreAffichagesCouleurCours.Set(AIndex, AGenre);
    }

    Preference<TypeCoursAAfficherRessourceLiee> CoursAAfficherRessourceLiee{*this};
    bool AfficherClasseSeuleSurGrille() const { return !AvecCoursLies(carl_ClasseAvecParties); }
    bool AfficherGroupeSeuleSurGrille() const { return !AvecCoursLies(carl_GroupeAvecComposantes); }
    bool AfficherPartieSeuleSurGrille() const {
        return !AvecCoursLies(carl_PartiesAvecClasse) && !AvecCoursLies(carl_PartiesAvecPartieLiee);
    }
    void SetAfficherClasseSeuleSurGrille(bool ASeule) { SetAvecCoursLies(carl_ClasseAvecParties, !ASeule); }
    void SetAfficherGroupeSeuleSurGrille(bool ASeul) { SetAvecCoursLies(carl_GroupeAvecComposantes, !ASeul); }
    void SetAfficherPartieSeuleSurGrille(bool ASeule) { SetAvecCoursLies(carl_PartiesAvecPartieLiee, !ASeule); }

    // Lists, windows and selections.
    Preference<Chaine> GroupeDeTravailCourant{*this, u"PLANNINGS"};
    Preference<Chaine> ListeCourante{*this, u"MATIERES"};
    Preference<Chaine> AffichageCourant{*this, u"LISTE"};
    Preference<Integer> LargeurFenetreCursusDePromo{*this, 0};
    Preference<Boolean> SelectionPromoUniquementExtraits{*this, false};
    Preference<Boolean> SelectionCursusUniquementExtraits{*this, false};
    Preference<Chaine> RepertoirePieceJointe{*this};
    Preference<Cardinal> SplitterAffichageProgramme{*this, 0};
    Preference<Boolean> AfficherPartitionDansListe{*this, true};
    Preference<TypeParametreGenreAffichageRessourceEleve> GenreAffichageRessourceEleve{*this, ElevesDeClasse};
    Preference<Integer> RangRessourceEleve{*this, 0, {.SansComparer = true}};
    Preference<Integer> ChoixComboBoxParent{*this, 0, {.SansComparer = true}};
    Preference<Integer> RangRessourceClasse{*this, 0, {.SansComparer = true}};
    Preference<TypeEtatsDemandeReservation> AffichageEtatListeDemandeReservation{
        *this, TypeEtatsDemandeReservation::Tout(), {.SansComparer = true}};
    Preference<TypeAffichageDestinataireDemandeReservation> AffichageDestinataireDemandeReservation{*this, add_Toutes};
    Preference<Boolean> CoursDeRessColRessSecondAvantMatiere{*this, false};
    Preference<Boolean> RechercheSalleLibreAuMoinsUneSemaine{*this, false};

    TProprietesAvecEtats ChoixCouleurSkin{this};
    TProprietesAvecEtats ListeSplitsVericaux{this};
    TProprietesAvecEtats ListeSplitsHorizontaux{this};
    TProprietesAvecEtats AffichageDetailsDesSeances{this, MigrerRangsEtLargeurs};
    TProprietesAvecEtats AffichageCoursManques{this, MigrerRangsEtLargeurs};
    TProprietesAvecEtats AffichageAppelsNonFaits{this, MigrerRangsEtLargeurs};
    TProprietesAvecEtats AffichageReleveAbsences{this, MigrerRangsEtLargeurs};
    TProprietesAvecEtats AffichageGrilleAbsence{this, MigrerRangsEtLargeurs};
    TProprietesAvecEtats AffichageFeuillleAppel{this, MigrerRangsEtLargeurs};
    TProprietesAvecEtats AffichageTypesModules{this, MigrerRangsEtLargeurs};
    TProprietesAvecEtats AffichageTypesCursus{this, MigrerRangsEtLargeurs};
    TProprietesAvecEtats AffichageTypesCursusDePromo{this, MigrerRangsEtLargeurs};
    TProprietesAvecEtats AffichagePhotoEleve{this, OublierAncienneGrille};
    TProprietesAvecEtats AffichageCoursRessourcesProf{this};
    TProprietesAvecEtats AffichageCoursRessourcesEtudiant{this};
    TProprietesAvecEtats AffichageCoursRessourcesClasse{this};
    TProprietesAvecEtats AffichageCoursRessourcesGroupe{this};
    TProprietesAvecEtats AffichageCoursRessourcesSalle{this};
    TProprietesAvecEtats AffichageCoursRessourcesMatiere{this};
    TProprietesAvecEtats AffichageAbsenteisme{this};
    TProprietesAvecEtats AffichageAbsenteismeColonne{this};
    TProprietesAvecEtats AffichageListeEntreprises{this};
    TProprietesAvecEtats AffichageListeMaitresDeStage{this};
    TProprietesAvecEtats AffichageListeStages{this};
    TProprietesAvecEtats AffichageListeLogisticien{this};
    TProprietesAvecEtats AffichageLogisticienSalleColonne{this};
    TProprietesAvecEtats AffichageLogisticienSalleOuverte{this};
    TProprietesAvecEtats AffichageCoursAnnules{this};

    // Families.
    Preference<ParGenreDeFamilles<TypeEnsembleCardinal>> RubriquesDeployeesDeFamilleCourante{*this};
    Preference<ParGenreDeFamilles<TypeEnsembleCardinal>> SelecFamilleListeFamillesDeployees{*this};
    Preference<ParGenreDeFamilles<Cardinal>> RangFamilleCourante{*this, TableauDe<TypeGenreFamilles>(1u)};
    Preference<ParGenreDeFamilles<Cardinal>> IdentFamillePourCumul{*this};
    Preference<ParGenreDeFamilles<Boolean>> AffichageParCumulFamilleCourante{*this};
    Preference<TypeFamilleServiceProf> FamilleServiceProf{*this, SansFamille};
    Preference<Boolean> DecomptesCalculFamilleAvecTotal{*this, false};

    // Import, export, photos and published pages.
    Preference<Boolean> FermerFenetreApresImportExport{*this, false};
    Preference<Chaine> RepertoireExportAutoVindalor{*this};
    Preference<Chaine> RepertoireImportPhotos{*this};
    Preference<Chaine> RepertoireExportPhotos{*this};
    Preference<TypeNomenclatureFichierPhoto> ChoixSyntaxeImportPhotos{*this, Ph_NomPrenoms};
    Preference<TypeNomenclatureFichierPhoto> ChoixSyntaxeExportPhotos{*this, Ph_PrenomsNom};
    Preference<Chaine> DelimiteurSyntaxeNomPhotoPersonnalisee{*this, u"."};
    Preference<Boolean> ReduireTaillePhotos{*this, false};
    Preference<Boolean> AfficherPageHtmlModifiees{*this, true};
    Preference<Boolean> AfficherPageHtmlAJour{*this, true};

    // Entry, creation and selection.
    Preference<Boolean> AfficherUniquementEtudiantsPeriodeActive{*this, true};
    Preference<Boolean> SaisieCodeMatiereFacultative{*this, false};
    Preference<Integer> SaisieCouleurMatiere{*this, 0x808080};
    Preference<TypeSelectionProfAffichageOccupation> AfficherOccupAnnuelSelectionProf{*this, SPAO_PondereeAnnuelle};
    Preference<Boolean> AfficherVolHoraireAnnuelSelectionDiplome{*this, true};
    Preference<Cardinal> EffectifClasseParDefaut{*this, 0};
    Preference<Integer> EffectifSallesParDefaut{*this, 0};
    Preference<Boolean> UniquementMatieresDesDiplomes{*this, false};
    Preference<Boolean> UniquementMatieresCompatibles{*this, false};
    Preference<Boolean> AfficherTousLesFils{*this, false};
    Preference<TypeConfirmationSuppressionCours> ConfirmationSuppressionCours{*this, CSC_Entier};
    Preference<Boolean> ConfirmerMessages{*this, true};
    Preference<Boolean> ImprimerDates{*this, true};
    Preference<TypeChoixSaisieVoeuxIndispo> ChoixSaisieVoeuxIndispo{*this, svi_EnGrille};
    Preference<TypeParametresCreationAutoTDOpt> ParametresCreationAutoTDs{*this};
    Preference<TypeParametresCreationAutoTDOpt> ParametresCreationAutoOptions{*this, {}, {PermisAuxOptions}};
    Preference<Boolean> AfficherUniquementTypesUtilises{*this, false};
    Preference<Cardinal> IdentModeleCoursCourant{*this, 0};
    Preference<Boolean> ChoixCreationCoursAvecResidus{*this, true};
    Preference<Boolean> AvecActivationCocheCoursAnnule{*this, false};
    Preference<Integer> ApportParDefautProfesseur{*this, 0};
    Preference<TypeFormatPonderationStr> FormatParDefautDAffichagePonderations{
        *this, FPFraction, {[](TypeFormatPonderationStr AFormat) {
            return AFormat == FPDefaut ? FPFraction : AFormat;
        }}};
    Preference<Boolean> AfficherMatiereDansListeIntervenant{*this, false};

    // The number of a family of classes when it is positive; -1 where there is no such family any more.
    Integer TriSelectionPromoEtudiants();
    void SetTriSelectionPromoEtudiants(Integer ATri);

    // Services, counts and curricula.
    Preference<TypeAffichageRealiseSemaineConcernee> AffichageRealiseSemaineConcernee{*this, SemaineCourante};
    Preference<TypeGenreAffichageVolumeRestant> GenreAffichageVolumeRestant{*this, VolumeRestantProgramme};
    Preference<Boolean> AfficherValeursActualisees{*this, false};
    Preference<BitSet> SuiviHebdomadaireCFA{*this, 0b1111'1111};
    Preference<BitSet> RecapitulatifAnnuelCFA{*this, 0b111};
    Preference<Boolean> ComptabiliserJoursFeries{*this, false};
    Preference<Boolean> ComptabiliserCoursExtrait{*this, false};
    Preference<Boolean> ComptabiliserCoursNonPlaces{*this, true};
    Preference<Boolean> AfficherServicesSansRubrique{*this, true};
    Preference<Boolean> AfficherMatierePourServices{*this, true};
    Preference<Boolean> CalculerServicesDesCoursExtraits{*this, false};
    Preference<TypeTableDateService> DatesServices{*this, {}, {.SansComparer = true}};
    Preference<Cardinal> NiveauDeploiementAffModule{*this, 2};
    Preference<Cardinal> NiveauDeploiementAffCursusAvecModule{*this, 3};
    Preference<Cardinal> NiveauDeploiementAffCursusHorsModule{*this, 2};
    Preference<Cardinal> NiveauDeploiementLstSelectionCursus{*this, 1};
    Preference<Cardinal> ChoixAffichageApportsMatiereDiplome{*this, 1};
    Preference<Boolean> AffichageApportsMatiereAfficherModule{*this, true};
    Preference<Cardinal> NiveauDeploiementApportMatiere{*this, 3};
    Preference<std::array<Boolean, 6>> AvecComposantes{*this, {false, false, false, false, false, true}};
    Preference<Boolean> CumulParPromotionsCoursManques{*this, false};

    // Four columns, as long as the user has chosen none.
    const TArrayColonnesCumulCoursManques& CumulsListeCoursManques();
    void SetCumulsListeCoursManques(TArrayColonnesCumulCoursManques ACumuls) {
        FCumulsListeCoursManques = std::move(ACumuls);
    }

    // Occupation.
    Preference<TypeParametreTableGenreAffichageOccup> TabGenreAffichageOccup{
        *this, {{AOccup_Duree, AOccup_Duree, AOccup_Duree, AOccup_Taux}}, {.SansComparer = true}};
    Preference<Boolean> OccupationCompterCoursExtrait{*this, false};
    Preference<Boolean> OccupationCompterJoursFeries{*this, false};
    Preference<Boolean> OccupationCompterCoursNonPlaces{*this, true};
    Preference<Boolean> OccupationTotale{*this, true};
    Preference<Boolean> OccupationAffichageEnTaux{*this, true};
    Preference<Boolean> OccupationDureeBrute{*this, false};
    Preference<Boolean> OccupationMatiereCompterCoursExtrait{*this, false};
    Preference<Boolean> OccupationMatiereCompterJoursFeries{*this, false};
    Preference<Boolean> OccupationMatiereCompterCoursNonPlaces{*this, true};

    // The places of the week that rates leave out. One that the grid lacks is never among them.
    bool GetPlaceAIgnorerTauxOccupationRessource(Integer APlace) const {
        return FPlacesAIgnorer.Get().Contains(APlace);
    }
    void SetPlaceAIgnorerTauxOccupationRessource(Integer APlace, bool AIgnorer);
    std::vector<Boolean> GetAIgnorerTauxOccupationRessource() const;

    // Placement.
    Preference<TypeEtatCours> EtatPourCoursPoseManuellement{
        *this, Pose, {[this](TypeEtatCours AEtat) {
            return EstEtatPlace(AEtat) ? AEtat : EtatPourCoursPoseManuellement.Get();
        }}};
    Preference<Boolean> PlacementAutoAvecResoluteur{*this, false};
    Preference<Boolean> ArretSur1erEchec{*this, false};

    // Mail and letters.
    Preference<Cardinal> OptionEnvoiZoDParEMail{*this, 1};
    Preference<Boolean> FermerFenetreEnvoiAlerteParEMail{*this, false};
    Preference<Boolean> AfficherTestMailObjetVide{*this, true};
    Preference<TypeTableDatesArchivageCourriers> DatesArchivageCourriers{
        *this, DatesArchivageParDefaut(), {.SansComparer = true}};
    Preference<TypeTableDeploiementsArchivageCourriers> DeploiementsArchivageCourriers{
        *this, {}, {.SansComparer = true}};
    Preference<TypeTableTrisArchivageCourriers> TrisArchivageCourriers{
        *this, TrisArchivageParDefaut(), {.SansComparer = true}};
    Preference<TypeTableAffSurPeriodeArchivageCourriers> AffSurPeriodeArchivageCourriers{
        *this, TableauDe<TypeGenreArchivageCourriers>(true), {.SansComparer = true}};
    Preference<std::array<Integer, 2>> IndexesListesModelesCourrier{*this};

    // Filtering and extraction.
    Preference<Boolean> FiltrageDonneesActif{*this, false, {.Cle = u"FiltrageDonnees"}};
    Preference<Boolean> FiltrageDonneesCoursToutesRessources{*this, false};
    Preference<TypeEnsembleCardinal> ProgrammesDeployes{*this};
    Preference<TypeEnsembleCardinal> PartitionsDeployees{*this};
    TExtractionElements MatieresExtraites, CursusExtraits, ModulesExtraits, ParentsExtraits, ElevesExtraits,
        EntreprisesExtraites, MaitresDeStageExtraits, StagesExtraits, PartitionsExtraites, DemandesExtraites;
    TExtractionMesDemandes MesDemandesExtraites;
    TExtractionCours CoursExtraits;

private:
    const TParametresTemps& Temps() const { return FBaseXi.Parametres<TParametresTemps>(); }
    TypeJourSy PremierJour() const { return Temps().JoursOuvres.RecupererLePremierJourOuvre(); }
    TypeJourSy DernierJour() const { return Temps().JoursOuvres.RecupererLeDernierJourOuvre(); }
    std::function<TypeJourSy(TypeJourSy)> JourOuvreOu(TypeJourSy (TParametresUtilisateur::*ARepli)() const) const;
    TDateTime AujourdhuiDansLAnnee() const;
    void RecalculerPeriode(TDateTime& ADebut, TDateTime& AFin, TypeDomaine ADomaine) const;
    void DeployerFamilleCourante(TypeGenreFamilles AGenre);
    bool AvecCoursLies(TypeParametreCoursAAfficherRessourceLiee ACours) const {
        return CoursAAfficherRessourceLiee.Get().Contient(ACours);
    }
    void SetAvecCoursLies(TypeParametreCoursAAfficherRessourceLiee ACours, bool AAvec);
    static TypeParametresCreationAutoTDOpt PermisAuxOptions(TypeParametresCreationAutoTDOpt AParametres);
    static void OublierAncienneGrille(TProprietes& AProprietes);

    // The stream, in its order.
    void Serialiser(TFluxPreferences& AFlux);
    void SerialiserPlannings(TFluxPreferences& AFlux);
    void SerialiserServices(TFluxPreferences& AFlux);
    void SerialiserDecomptes(TFluxPreferences& AFlux);
    void SerialiserEcrans(TFluxPreferences& AFlux);
    void SerialiserListes(TFluxPreferences& AFlux);
    void SerialiserArchives(TFluxPreferences& AFlux);
    void SerialiserDocuments(TFluxPreferences& AFlux);
    void SerialiserExtractions(TFluxPreferences& AFlux);
    void SerialiserAjouts(TFluxPreferences& AFlux);
    void SerialiserAjoutsVersion10(TFluxPreferences& AFlux);
    // Its items that are more than a value.
    void SerialiserDecompte(TFluxPreferences& AFlux, Preference<Boolean>& ACompter, VueChaine ACle, bool AInverser);
    void SerialiserCalendrierCourant(TFluxPreferences& AFlux);
    void SerialiserFamilles(TFluxPreferences& AFlux);
    void SerialiserPlacesAIgnorer(TFluxPreferences& AFlux);
    void SerialiserLibelles(TFluxPreferences& AFlux);
    void SerialiserCouleursSkin(TFluxPreferences& AFlux);
    void SerialiserProgrammesDeployes(TFluxPreferences& AFlux);
    void SerialiserCumuls(TFluxPreferences& AFlux);
    void SerialiserHoraires(TFluxPreferences& AFlux);

    Preference<TypeDomaine> FDomaineAffichage{*this, DomaineAnnee, {.Cle = u"DomaineAffichage"}};
    Preference<Tableau<TypeGenreRessourceEx, TypeGenreAffichageCouleurCours>> FGenreAffichagesCouleurCours{
        *this, TableauDe<TypeGenreRessourceEx>(ACP_Matiere)};
    Preference<TArrayColonnesCumulCoursManques> FCumulsListeCoursManques{*this};
    Preference<TypeEnsembleInteger> FPlacesAIgnorer{*this};
    TProprietesAvecEtats FSelection{this};
};

// Those of the application's planning; null when there are none.
TParametresUtilisateur* ParametresUtilisateurCourants();
