// The stored form of a user's preferences, in every version since 8.0. The order of the items is that of their history.
// An item under Avant is only ever read.
#include "objects/tables/curricula/TableSy_Programme.h"
#include "users/preferences/SupParametresUtilisateur.h"
#include "users/preferences/display/SupVisibiliteCalendrier.h"

// Only CumulRessource is compared with anything below. The two kinds that follow are read just to
// move past their bytes.
ENUMERATION_OUVERTE(TypeGenreAffichageCoursDeRessource, CumulRessource, OrdreChronologique)
ENUMERATION_OUVERTE(TypeDeploiementCoursDeRessource, DeploiementInconnu)
ENUMERATION_OUVERTE(TypeChoixColonneAffCoursDeRessource, ColonneInconnue)
ENUMERATION(TypeFormatPonderationStrAvant10_0_0, _FPDefaut, _FPValeur, _FPSoixantiemesDHeure, _FPFraction,
            _FPFractionSimplifiee, _FPHeureMinuteSeconde, _FPHeureMinute, _FPNumerateurSimplifie,
            _FPDenominateurSimplifie, _FPReelAvec3Decimales, _FPReelAvecIndicateurApprox)

namespace {

using TypeParametreSetChoixColonneAffCoursDeRessource = Ensemble<TypeChoixColonneAffCoursDeRessource>;
using TypeEtatsVerrouilles = Ensemble<TypeEtatCours>;

// Opens the stored form, ahead of the version. LireVersion refuses a stream that starts with
// anything else.
constexpr Cardinal Marque = 0x5055;
// How many Booleans a stream before 10.0.0 holds for the places. It belongs to the old format:
// another count would shift every item read after them.
constexpr Integer AnciennesPlaces = 1008;
const Octets Version10 = {10, 0, 0};

// Indexed by the old enumeration, so the entries must keep its order. Positions 1 to 4, from
// _FPValeur to _FPFractionSimplifiee, all become FPFraction; position 7, _FPNumerateurSimplifie,
// becomes FPNumerateur.
constexpr Tableau<TypeFormatPonderationStrAvant10_0_0, TypeFormatPonderationStr> FormatsDepuisAvant10_0_0 = {
    {FPDefaut, FPFraction, FPFraction, FPFraction, FPFraction, FPHeureMinuteSeconde, FPHeureMinute, FPNumerateur,
     FPDenominateur, FPReelAvec3Decimales, FPReelAvecIndicateurApprox}};

// What is read goes through the preference's limits.
template <class T>
void SerialiserAvecLimites(TFluxPreferences& AFlux, Preference<T>& APreference) {
    // The stream works on a copy, and the assignment below brings it back into the preference.
    // Passing the preference itself to AFlux would fill its field directly. On writing, the
    // preference is left untouched.
    T valeur = AFlux.Valeur(APreference.Get());
    if (AFlux.EnLecture())
        APreference = valeur;
}

// Choices that were once general are now each list's own.
void Reporter(std::initializer_list<TProprietesAvecEtats*> AListes, VueChaine ACle, const TypeValeurProp& AValeur) {
    for (TProprietesAvecEtats* liste : AListes)
        liste->Affecter(ACle, AValeur);
}

// Turns two old sets of states, for one selected course and for several, into one choice. An empty
// set for several gives AMC_Toujours whatever the other holds; if only the set for one is empty,
// the answer is AMC_EnMonoSelection; if both are filled, it is AMC_Jamais.
TypeAutorisationModifCoursVerrouilles AncienneAutorisation(TypeEtatsVerrouilles ASeul,
                                                           TypeEtatsVerrouilles APlusieurs) {
    if (APlusieurs.EstVide())
        return AMC_Toujours;
    return ASeul.EstVide() ? AMC_EnMonoSelection : AMC_Jamais;
}

}  // namespace

// Must run before LireParametresUtilisateur, which needs the version found here. The mark and the
// numbers are laid out alike in all versions, so an empty version is enough to read them. On
// false, AVersion is empty and the mark's place in the stream has already been consumed.
bool TParametresUtilisateur::LireVersion(IFormatter& AFormatter, TypeVersion& AVersion) {
    AVersion = {};
    auto flux = TFluxPreferences::Lecture(AFormatter, {});
    if (flux.Valeur<Cardinal>() != Marque)
        return false;
    // An array is read without a count in front, which matches the four bare numbers that
    // EcrireVersion writes.
    for (Cardinal numero : flux.Valeur<std::array<Cardinal, 4>>())
        AVersion.Numeros.push_back(Byte(numero));
    return true;
}

// Writes exactly what LireVersion expects, so VersionPreferences must keep giving four numbers. It
// has to come before EcrireParametresUtilisateur in the stream.
void TParametresUtilisateur::EcrireVersion(IFormatter& AFormatter) {
    AFormatter.WriteCardinal(Marque);
    for (Byte numero : VersionPreferences().Numeros)
        AFormatter.WriteCardinal(numero);
}

void TParametresUtilisateur::LireParametresUtilisateur(IFormatter& AFormatter, const TypeVersion& AVersion) {
    auto flux = TFluxPreferences::Lecture(AFormatter, AVersion);
    Serialiser(flux);
    // Reading assigns preferences and extracts articles, which can raise the modified mark. It is
    // lowered last so that loading doesn't pass for a change made by the user.
    SetSontModifies(false);
}

void TParametresUtilisateur::EcrireParametresUtilisateur(IFormatter& AFormatter) {
    // The stream takes the version of VersionPreferences, so every branch under Avant is skipped
    // on writing.
    auto flux = TFluxPreferences::Ecriture(AFormatter);
    Serialiser(flux);
}

// The order of these calls is the format itself, for reading and writing alike. Moving a call, or
// an item inside one, makes existing streams unreadable.
void TParametresUtilisateur::Serialiser(TFluxPreferences& AFlux) {
    // Before 10.0.0 the two sets of locked states lie far apart: this one opens the items, the
    // other follows the screens. The first is kept here until the second is read and both can be
    // turned into one choice.
    TypeEtatsVerrouilles verrouillesSeuls;
    if (AFlux.Avant(Version10))
        AFlux(verrouillesSeuls);
    SerialiserPlannings(AFlux);
    SerialiserServices(AFlux);
    SerialiserDecomptes(AFlux);
    SerialiserEcrans(AFlux);
    if (AFlux.Avant(Version10)) {
        Calculateur.AutorisationModifCoursVerrouilles.Champ() =
            AncienneAutorisation(verrouillesSeuls, AFlux.Valeur<TypeEtatsVerrouilles>());
    }
    SerialiserListes(AFlux);
    SerialiserArchives(AFlux);
    AFlux(ParametresCreationAutoTDs, ParametresCreationAutoOptions);
    AFlux(ParametreAffectationDispo, TriAffichage, CreationCours, TriSelection);
    SerialiserPlacesAIgnorer(AFlux);
    SerialiserLibelles(AFlux);
    SerialiserDocuments(AFlux);
    SerialiserExtractions(AFlux);
    SerialiserAjouts(AFlux);
    if (AFlux.Depuis(Version10))
        SerialiserAjoutsVersion10(AFlux);
}

void TParametresUtilisateur::SerialiserPlannings(TFluxPreferences& AFlux) {
    AFlux(ArretSur1erEchec);
    // Older streams hold the state in another enumeration, so it is converted instead of being
    // read directly.
    if (AFlux.Depuis(Version10))
        SerialiserAvecLimites(AFlux, EtatPourCoursPoseManuellement);
    else
        EtatPourCoursPoseManuellement = EtatCoursAvant_10_0_0EnEtatCours(AFlux.Valeur<TypeEtatCoursAvant_10_0_0>());
    AFlux(OccupationTotale, AfficherSemainesCalendaires);
    if (AFlux.Depuis({9, 0, 99})) {
        AFlux(FGenreAffichagesCouleurCours);
    } else {
        // Up to 9.0.98 a single choice was stored; it is expanded into the table of resource kinds
        // that replaced it.
        FGenreAffichagesCouleurCours.Champ() = TableauDe<TypeGenreRessourceEx>(
            GenreAffichageCouleurCoursDepuisAvant_10_0_0(AFlux.Valeur<TypeGenreAffichageCouleurCoursAvant_10_0_0>()));
    }
    AFlux(AfficherValeursActualisees);
    // Since 10.0.0 the whole group is stored here as one block. Before that its fields are
    // scattered: this one here, PonderationsCalculateur among the services, FractionnerCoursFixes
    // among the counts, and the lock permission rebuilt in Serialiser.
    if (AFlux.Depuis(Version10))
        AFlux(Calculateur);
    else
        AFlux(Calculateur.PlacementSurJourFerie);
    AFlux(AfficherNumeroOrdreSessionCours, AfficherTousLesFils, EffectifClasseParDefaut, EffectifSallesParDefaut);
    SerialiserAvecLimites(AFlux, PremierJourPlanning);
    SerialiserAvecLimites(AFlux, DernierJourPlanning);
    AFlux(NombreJoursPlanning);
    if (AFlux.Depuis({8, 0, 5}))
        AFlux(NombreSemainePlanning, NombreRessourcePlanning);
}

void TParametresUtilisateur::SerialiserServices(TFluxPreferences& AFlux) {
    // The old general choice says what to count while the lists' key says what to ignore, hence
    // the inversion asked for by the last argument.
    SerialiserDecompte(AFlux, ComptabiliserJoursFeries, u"IgnorerJoursFeries", true);
    AFlux(AfficherServicesSansRubrique);
    if (AFlux.Depuis(Version10)) {
        SerialiserAvecLimites(AFlux, FormatParDefautDAffichagePonderations);
    } else {
        FormatParDefautDAffichagePonderations =
            FormatsDepuisAvant10_0_0[AFlux.Valeur<TypeFormatPonderationStrAvant10_0_0>()];
    }
    AFlux(AfficherMatierePourServices, ImprimerDates, ConfirmerMessages, CalculerServicesDesCoursExtraits);
    AFlux(RangRessourceEleve);
    if (AFlux.Depuis(Version10))
        AFlux(ChoixComboBoxParent, RangRessourceClasse);
    // The displayed weeks travel as a 64-bit pattern in a signed integer. The casts keep each bit,
    // the highest included, so a negative number in the stream is a valid domain.
    Int64 semaines = AFlux.Valeur(Int64(DomaineAffichage().EnBits()));
    if (AFlux.EnLecture())
        SetDomaineAffichage(TypeDomaine::DepuisBits(UInt64(semaines)));
    AFlux(SuiviHebdomadaireCFA, RecapitulatifAnnuelCFA, DatesServices, AvecComposantes);
    if (AFlux.Avant(Version10))
        AFlux(Calculateur.PonderationsCalculateur);
    AFlux(AffichageRealiseSemaineConcernee, GenreAffichageVolumeRestant);
    // The value is dropped, but its byte must be consumed or the calendar that follows would be
    // read from the wrong place.
    if (AFlux.Avant(Version10))
        AFlux.Sauter<TypeDeploiementCoursDeRessource>();
    SerialiserCalendrierCourant(AFlux);
    AFlux(FiltrageDonneesActif);
    if (AFlux.Depuis(Version10))
        AFlux(FiltrageDonneesCoursToutesRessources);
    AFlux(AfficherMatiereDansListeIntervenant);
}

void TParametresUtilisateur::SerialiserDecomptes(TFluxPreferences& AFlux) {
    if (AFlux.Avant(Version10)) {
        // One general choice becomes a number of cumulations in four lists: 4 for CumulRessource,
        // 1 for any other value. The stream is read once, before Reporter goes through the lists.
        Reporter({&AffichageCoursRessourcesProf, &AffichageCoursRessourcesEtudiant, &AffichageCoursRessourcesClasse,
                  &AffichageCoursRessourcesGroupe},
                 u"NombreCumuls", AFlux.Valeur<TypeGenreAffichageCoursDeRessource>() == CumulRessource ? 4 : 1);
        AFlux.Sauter<TypeParametreSetChoixColonneAffCoursDeRessource>();
    }
    AFlux(OptionEnvoiZoDParEMail, FermerFenetreEnvoiAlerteParEMail, FamilleServiceProf, AfficherTestMailObjetVide);
    if (AFlux.Avant(Version10))
        AFlux(Calculateur.FractionnerCoursFixes);
    SerialiserDecompte(AFlux, ComptabiliserCoursNonPlaces, u"IgnorerCoursNonPlaces", true);
    // Before 10.0.5 this was a Boolean: true becomes the annual choice, false the one for the
    // period.
    if (AFlux.Depuis({10, 0, 5}))
        AFlux(AfficherOccupAnnuelSelectionProf);
    else
        AfficherOccupAnnuelSelectionProf = AFlux.Valeur<Boolean>() ? SPAO_NonPondereeAnnuelle : SPAO_NonPondereePeriode;
    AFlux(AfficherVolHoraireAnnuelSelectionDiplome, OccupationAffichageEnTaux, PlacementAutoAvecResoluteur);
    AFlux(ChoixAffichageApportsMatiereDiplome);
    AFlux(OccupationCompterCoursExtrait, OccupationCompterJoursFeries, OccupationCompterCoursNonPlaces);
    // No inversion here: the value goes to the lists under this key just as it was read.
    SerialiserDecompte(AFlux, ComptabiliserCoursExtrait, u"IgnorerCoursNonExtraits", false);
}

void TParametresUtilisateur::SerialiserEcrans(TFluxPreferences& AFlux) {
    AFlux(AfficherPageHtmlModifiees, AfficherPageHtmlAJour, AffichageApportsMatiereAfficherModule);
    AFlux(NiveauDeploiementApportMatiere, UniquementMatieresCompatibles);
    AFlux(NiveauDeploiementAffModule, NiveauDeploiementAffCursusAvecModule, NiveauDeploiementAffCursusHorsModule,
          NiveauDeploiementLstSelectionCursus);
    AFlux(FermerFenetreApresImportExport, SaisieCodeMatiereFacultative);
    if (AFlux.Depuis(Version10))
        AFlux(SaisieCouleurMatiere);
    AFlux(AfficherLesJoursVerticalementPlanning, AfficherLesJoursVerticalementZOD, AfficherPlanningEnJourEnSemaine);
    AFlux(CoursAAfficherRessourceLiee, GroupeDeTravailCourant, ListeCourante, AffichageCourant,
          ChoixSaisieVoeuxIndispo);
    SerialiserFamilles(AFlux);
    AFlux(AffichageHintDatePlanningHebdommadaire);
    if (AFlux.Depuis({9, 0, 0}))
        AFlux(AffichageDureePlanningHebdommadaire);
    AFlux(OccupationDureeBrute);
}

void TParametresUtilisateur::SerialiserListes(TFluxPreferences& AFlux) {
    if (AFlux.Avant(Version10)) {
        // One old Boolean is copied to three lists. Nothing later overwrites it, since these
        // streams predate the lists' own storage in SerialiserDocuments.
        Reporter({&AffichageCoursRessourcesProf, &AffichageCoursRessourcesSalle, &AffichageCoursRessourcesMatiere},
                 u"RattacherTDOptions", AFlux.Valeur<Boolean>());
    }
    AFlux(UniquementMatieresDesDiplomes, TabGenreAffichageOccup);
    AFlux(OccupationMatiereCompterCoursExtrait, OccupationMatiereCompterJoursFeries,
          OccupationMatiereCompterCoursNonPlaces);
    AFlux(AffichageEtatListeDemandeReservation, AffichageDestinataireDemandeReservation);
    AFlux(AfficherPartitionDansListe, SplitterAffichageProgramme, RechercheSalleLibreAuMoinsUneSemaine);
}

void TParametresUtilisateur::SerialiserArchives(TFluxPreferences& AFlux) {
    // The stream holds all the dates, then all the deployments, then all the sorts. Joining the
    // three loops into one would interleave them and change the format. The kinds depend on the
    // stream and are worked out once for all three.
    const std::vector<TypeGenreArchivageCourriers> genres = GenresArchivage(AFlux);
    for (TypeGenreArchivageCourriers genre : genres)
        AFlux(DatesArchivageCourriers.Champ()[genre]);
    for (TypeGenreArchivageCourriers genre : genres)
        AFlux(DeploiementsArchivageCourriers.Champ()[genre]);
    // An old Boolean lies between the deployments and the sorts; it is passed over at that very
    // spot.
    if (AFlux.Avant(Version10))
        AFlux.Sauter<Boolean>();
    for (TypeGenreArchivageCourriers genre : genres)
        AFlux(TrisArchivageCourriers.Champ()[genre]);
}

void TParametresUtilisateur::SerialiserDocuments(TFluxPreferences& AFlux) {
    AFlux(AffichageDetailsDesSeances, AffichageCoursManques, AffichageAppelsNonFaits, AffichageReleveAbsences,
          AffichageGrilleAbsence, AffichageFeuillleAppel);
    if (AFlux.Depuis({8, 0, 4}))
        AFlux(AffichageTypesModules, AffichageTypesCursus, AffichageTypesCursusDePromo);
    if (AFlux.Depuis(Version10)) {
        AFlux(AffichagePhotoEleve, AffichageCoursRessourcesProf, AffichageCoursRessourcesEtudiant,
              AffichageCoursRessourcesClasse, AffichageCoursRessourcesGroupe, AffichageCoursRessourcesSalle);
    }
    if (AFlux.Depuis({10, 0, 5, 2}))
        AFlux(AffichageCoursRessourcesMatiere);
    if (AFlux.Depuis(Version10)) {
        AFlux(AffichageAbsenteisme, AffichageAbsenteismeColonne, AffichageListeEntreprises,
              AffichageListeMaitresDeStage, AffichageListeLogisticien, AffichageLogisticienSalleColonne,
              AffichageLogisticienSalleOuverte, AffichageCoursAnnules);
    }
    // An item of 10.0.3 comes ahead of one of 10.0.1. Position in the stream doesn't follow the
    // version numbers, so these conditions can't be sorted.
    if (AFlux.Depuis({10, 0, 3}))
        AFlux(FSelection);
    if (AFlux.Depuis({10, 0, 1}))
        AFlux(AffichageListeStages);
    AFlux(ListeSplitsVericaux);
    if (AFlux.Depuis(Version10))
        AFlux(ListeSplitsHorizontaux);
    SerialiserCouleursSkin(AFlux);
}

void TParametresUtilisateur::SerialiserExtractions(TFluxPreferences& AFlux) {
    AFlux(MatieresExtraites, CursusExtraits, ModulesExtraits);
    if (AFlux.Depuis({8, 0, 5}))
        AFlux(MesDemandesExtraites);
    if (AFlux.Depuis({8, 0, 6, 2}))
        AFlux(ParentsExtraits);
    if (AFlux.Depuis(Version10)) {
        AFlux(CoursExtraits, ElevesExtraits);
        SerialiserProgrammesDeployes(AFlux);
        AFlux(DemandesExtraites, EntreprisesExtraites, MaitresDeStageExtraits, StagesExtraits);
    }
}

void TParametresUtilisateur::SerialiserAjouts(TFluxPreferences& AFlux) {
    AFlux(IndexesListesModelesCourrier);
    SerialiserCumuls(AFlux);
    if (AFlux.Depuis({8, 0, 1}))
        AFlux(AfficherUniquementTypesUtilises);
    // Present from 8.0.2 until just before 10.0.0. An 8.0.1 stream has no such Boolean, and the
    // list then keeps the value it had.
    if (AFlux.Depuis({8, 0, 2}) && AFlux.Avant(Version10))
        Reporter({&AffichageCoursRessourcesClasse}, u"CalculEcartAvecTotal", AFlux.Valeur<Boolean>());
    if (AFlux.Depuis({8, 0, 4}))
        AFlux(ApportParDefautProfesseur);
    if (AFlux.Depuis({8, 0, 5})) {
        for (TypeGenreArchivageCourriers genre : GenresArchivage(AFlux)) {
            // Both copies go through the same field, so on reading the second one wins. Each must
            // be consumed to reach the next kind.
            Boolean& surPeriode = AffSurPeriodeArchivageCourriers.Champ()[genre];
            AFlux(surPeriode, surPeriode);  // it is stored twice
        }
        AFlux(IdentModeleCoursCourant);
    }
    if (AFlux.Depuis({8, 0, 6}))
        AFlux(ChoixLangue);
    if (AFlux.Depuis({9, 0, 0}))
        AFlux(RepertoireExportAutoVindalor);
    // This Boolean existed only from 9.0.0 until 10.0.0, so both bounds are needed before skipping
    // it.
    if (AFlux.Depuis({9, 0, 0}) && AFlux.Avant(Version10))
        AFlux.Sauter<Boolean>();
    if (AFlux.Depuis({9, 0, 1}))
        AFlux(ChoixCreationCoursAvecResidus);
    AFlux(ChoixFenetresSelection);
}

// Called for 10.0.0 and later only, so the items without a condition are those that 10.0.0 already
// had.
void TParametresUtilisateur::SerialiserAjoutsVersion10(TFluxPreferences& AFlux) {
    AFlux(AffichageSiteSiNonDefaut, RepertoireImportPhotos, RepertoireExportPhotos);
    AFlux(ChoixSyntaxeImportPhotos, ChoixSyntaxeExportPhotos, DelimiteurSyntaxeNomPhotoPersonnalisee);
    AFlux(ReduireTaillePhotos, AfficherUniquementEtudiantsPeriodeActive, AffichagePremierLigneMemo,
          AffichageLibelleHorairePlanning, CumulParPromotionsCoursManques);
    SerialiserHoraires(AFlux);
    AFlux(ConfirmationSuppressionCours);
    if (AFlux.Depuis({10, 0, 1}))
        AFlux(DecomptesCalculFamilleAvecTotal);
    if (AFlux.Depuis({10, 0, 2}))
        AFlux(AvecActivationCocheCoursAnnule);
}

// Version 10.0.0 gave these choices to each list of courses, and is the only one without the general one.
void TParametresUtilisateur::SerialiserDecompte(TFluxPreferences& AFlux, Preference<Boolean>& ACompter, VueChaine ACle,
                                                bool AInverser) {
    // From 10.0.1 the general choice is simply stored. Before 10.0.0 it is read and also handed to
    // the six lists. A 10.0.0 stream takes neither branch: nothing is consumed and ACompter keeps
    // its value.
    if (AFlux.Depuis({10, 0, 1})) {
        AFlux(ACompter);
    } else if (AFlux.Avant(Version10)) {
        AFlux(ACompter);
        // The comparison flips the value when AInverser is true: counting holidays, true != true,
        // gives false for ignoring them. With AInverser false, true stays true.
        Reporter({&AffichageCoursRessourcesProf, &AffichageCoursRessourcesEtudiant, &AffichageCoursRessourcesClasse,
                  &AffichageCoursRessourcesGroupe, &AffichageCoursRessourcesSalle, &AffichageCoursRessourcesMatiere},
                 ACle, ACompter != AInverser);
    }
}

// By its rank, from 1, among those that can be shown.
void TParametresUtilisateur::SerialiserCalendrierCourant(TFluxPreferences& AFlux) {
    // A stored 3 asks for the calendar of rank 2, counted from 0. Zero or less means that no
    // calendar is current.
    if (AFlux.EnLecture()) {
        Integer rang = AFlux.Valeur<Integer>();
        NumeroCalendrierCourant.Champ() = rang > 0 ? Integer(CalendrierDeRang(rang - 1)) : 0;
        return;
    }
    Cardinal numero = Cardinal(NumeroCalendrierCourant);
    Integer rang = RangDuCalendrier(numero);
    // The rank is looked up again to check that it leads back to the same calendar. If it doesn't,
    // or none is current, 0 is written; rank 2 is written as 3.
    AFlux.Valeur(numero && CalendrierDeRang(rang) == numero ? rang + 1 : 0);
}

void TParametresUtilisateur::SerialiserFamilles(TFluxPreferences& AFlux) {
    // Streams before 9.0.0 stop at GF_Modules, so the kinds after it up to GF_Cours keep their
    // values.
    TypeGenreFamilles dernier = AFlux.Depuis({9, 0, 0}) ? GF_Cours : GF_Modules;
    for (auto genre = GF_Matieres; genre <= dernier; genre = TypeGenreFamilles(genre + 1)) {
        AFlux(RangFamilleCourante.Champ()[genre]);
        if (AFlux.Depuis({8, 0, 3}))
            AFlux(IdentFamillePourCumul.Champ()[genre]);
        AFlux(AffichageParCumulFamilleCourante.Champ()[genre]);
        // Done on reading only, once the fields stored for this kind have been filled.
        if (AFlux.EnLecture())
            DeployerFamilleCourante(genre);
    }
}

void TParametresUtilisateur::SerialiserPlacesAIgnorer(TFluxPreferences& AFlux) {
    // The old form has one Boolean per place, from 0 to 1007, after a number that is dropped. The
    // present form lists only the ignored places.
    if (AFlux.Avant(Version10)) {
        AFlux.Sauter<Cardinal>();
        for (Integer place = 0; place < AnciennesPlaces; ++place)
            SetPlaceAIgnorerTauxOccupationRessource(place, AFlux.Valeur<Boolean>());
        return;
    }
    // On writing, this sends the list and the copy it returns goes unused.
    std::vector<Integer> places = AFlux.Valeur(FPlacesAIgnorer.Get().Items());
    if (!AFlux.EnLecture())
        return;
    // The loop below only adds places, so without this one ignored earlier but absent from the
    // stream would stay ignored.
    FPlacesAIgnorer.Champ() = {};
    for (Integer place : places)
        SetPlaceAIgnorerTauxOccupationRessource(place, true);
}

void TParametresUtilisateur::SerialiserLibelles(TFluxPreferences& AFlux) {
    // Labels and sort fields write themselves to the raw stream, past the formatter's values.
    // Labels come first because reading the sort fields needs them.
    if (!AFlux.EnLecture()) {
        LibellesAffichage.EcrireLibellesAffichage(AFlux.Brut());
        ParamsChampsTri.EcrireChampsTri(AFlux.Brut());
        return;
    }
    LibellesAffichage.LireLibellesAffichage(AFlux.Brut());
    if (AFlux.Depuis({8, 0, 6}))
        ParamsChampsTri.LireChampsTri(AFlux.Brut(), LibellesAffichage);
    else
        ParamsChampsTri.MettreAJourParamsChampsTri(LibellesAffichage);
}

// Only the colours that the program has declared are taken.
void TParametresUtilisateur::SerialiserCouleursSkin(TFluxPreferences& AFlux) {
    if (AFlux.EnLecture())
        TSauvegardeurTLV::MettreAJourTLV(ChoixCouleurSkin, AFlux.Brut());
    else
        ChoixCouleurSkin.Ecrire(AFlux.Brut());
}

void TParametresUtilisateur::SerialiserProgrammesDeployes(TFluxPreferences& AFlux) {
    // A temporary extraction lends its storage by ident to a plain set of numbers. On reading, its
    // content is replaced by the stream's; on writing, the set comes back without the numbers that
    // no longer name a programme.
    TExtractionElements programmes(FBaseXi.Xi<TXiProgramme>());
    programmes.ExtraireListeElements(ProgrammesDeployes.Get().Items(), true);
    AFlux(programmes);
    ProgrammesDeployes.Champ() = programmes.ListeElementsExtraits();
}

void TParametresUtilisateur::SerialiserCumuls(TFluxPreferences& AFlux) {
    TArrayColonnesCumulCoursManques& cumuls = FCumulsListeCoursManques.Champ();
    // The columns travel as integers. This copy is made before the list is cleared, so on writing
    // the list is rebuilt with the same values.
    std::vector<Integer> colonnes = AFlux.Valeur(std::vector<Integer>(cumuls.begin(), cumuls.end()));
    cumuls.clear();
    for (Integer colonne : colonnes)
        cumuls.push_back(TypeColonneCoursManques(colonne));
}

void TParametresUtilisateur::SerialiserHoraires(TFluxPreferences& AFlux) {
    // The number of places per hour is stored ahead of the schedules, since a stream may come from
    // another grid. On reading, each schedule gets the stream's figure and the present one; on
    // writing the two are equal.
    Integer placesParHeure = Temps().Grille().NbPlacesParHeure();
    Integer placesDuFlux = AFlux.Valeur(placesParHeure);
    for (TParametresUtilisateurHoraire* horaire : {&HoraireVisibleEcranZod, &HoraireVisibleImpressionZod,
                                                   &HoraireVisibleEcranPlanning, &HoraireVisibleImpressionPlanning})
        horaire->Serialiser(AFlux, placesDuFlux, placesParHeure);
}
