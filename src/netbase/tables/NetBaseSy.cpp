/*
 * Builds the network base of a planning by putting a parameter block and a list of tables on top
 * of what TNetBaseTrans provides. Two macro lists drive it: they declare the class objects that
 * other files define, then fill two arrays, which InstancierParametres and InstancierNetTables
 * walk in order. That order matters while a base is read, because the readers of later tables look
 * up records of earlier ones. The rest guards the link with the data base, which has to be a
 * TBaseXiSy or null, refuses old plannings that arrive by stream, and passes a change of file name
 * on to the external files.
 */
#include "netbase/tables/NetBaseSy.h"

#include "netbase/engine/ErreursNetBase.h"
#include "netbase/engine/NetDonneeParametresBase.h"
#include "netbase/forms/NetParametresBaseSy.h"
#include "netbase/forms/NetXiTrans.h"
#include "netbase/lifecycle/ListeNetBases.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "platform/files/Fichiers.h"

// The %s takes the version cut to its first numbers and joined with dots, as PreparerChargement
// formats it. The limit of 10 is written in this text as well as in the test there, so the two
// have to change together.
TEXTE_TRADUISIBLE(
    NetBaseSy, PlanningTropAncien,
    u"Le planning reçu est de la version %s : ce programme ne reçoit que ceux de la version 10 et des suivantes.");

// The order of the items in a base file: a table comes after those that its records name. The last two exist in bases
// older than 8.0.0 only.
// clang-format off
#define NET_TABLES_SY(M) \
    M(TNetActiviteEntreprise) \
    M(TNetCivilite) \
    M(TNetCopieGroupeUtilisateur) \
    M(TNetCopieUtilisateur) \
    M(TNetCalendrier) \
    M(TNetCoutHoraire) \
    M(TNetCursus) \
    M(TNetEntete) \
    M(TNetFamille) \
    M(TNetFichierExterne) \
    M(TNetFonctionDansEntreprise) \
    M(TNetFormatImpression) \
    M(TNetGenreEtablissement) \
    M(TNetEtablissement) \
    M(TNetJourFerie) \
    M(TNetLibelleMatiereCursus) \
    M(TNetLienParente) \
    M(TNetLiveEdu) \
    M(TNetMailType) \
    M(TNetMatiere) \
    M(TNetMemoCours) \
    M(TNetModaliteAdmission) \
    M(TNetModule) \
    M(TNetMatiereCursus) \
    M(TNetMotifAnnulation) \
    M(TNetPays) \
    M(TNetLieu) \
    M(TNetPersonnel) \
    M(TNetPonderation) \
    M(TNetProfession) \
    M(TNetProvince) \
    M(TNetEleve) \
    M(TNetEntreprise) \
    M(TNetMaitreDeStage) \
    M(TNetPhoto) \
    M(TNetPublicationSurInternet) \
    M(TNetRapportDImport) \
    M(TNetRegroupementCours) \
    M(TNetRelationCursusModule) \
    M(TNetRelationMatieres) \
    M(TNetSite) \
    M(TNetSituation) \
    M(TNetResponsable) \
    M(TNetRelationEleveResponsable) \
    M(TNetSourceImportAuto) \
    M(TNetSousFamille) \
    M(TNetStage) \
    M(TNetDatesDeStage) \
    M(TNetDocumentDeStage) \
    M(TNetStatutProfesseur) \
    M(TNetRessource) \
    M(TNetDisponibiliteRessource) \
    M(TNetDocumentJoint) \
    M(TNetLettreType) \
    M(TNetLettreEnvoyee) \
    M(TNetLibelleClasse) \
    M(TNetLibelleSalle) \
    M(TNetLiensPartie) \
    M(TNetPartition) \
    M(TNetProgramme) \
    M(TNetProgrammeContenu) \
    M(TNetProtectionRessource) \
    M(TNetQuotitesProfesseur) \
    M(TNetRelationCoutProfesseur) \
    M(TNetRelationDocumentJoint) \
    M(TNetRelationLogisticienSalle) \
    M(TNetRelationProfesseurDiplome) \
    M(TNetRelationProgrammeRessource) \
    M(TNetRelationRessourceEleve) \
    M(TNetRelationRessourceMatiere) \
    M(TNetRelationRessourcePartition) \
    M(TNetRelationRessources) \
    M(TNetRessourceCursus) \
    M(TNetSMSType) \
    M(TNetMotifAbsence) \
    M(TNetAbsenceEleve) \
    M(TNetSMSEnvoye) \
    M(TNetTrajetSite) \
    M(TNetTypologieCours) \
    M(TNetApportCursus) \
    M(TNetCours) \
    M(TNetRelationParenteCours) \
    M(TNetAnnulationCours) \
    M(TNetAppel) \
    M(TNetDemandeReservationHistoriqueCours) \
    M(TNetDemandeReservation) \
    M(TNetDisponibiliteCours) \
    M(TNetModeleCours) \
    M(TNetPersonnalisationCursus) \
    M(TNetProtectionCours) \
    M(TNetProtectionModeleCours) \
    M(TNetRelationAnnulationCoursRessource) \
    M(TNetRelationCours) \
    M(TNetRelationCoursCursus) \
    M(TNetRelationDemandeReservationDestinataire) \
    M(TNetRelationDemandeReservationHistoriqueCoursRessource) \
    M(TNetRelationDemandeReservationRelationCours) \
    M(TNetRelationDemandeReservationSalleInitiale) \
    M(TNetRelationDemandeReservationSousFamille) \
    M(TNetRelationFamille) \
    M(TNetRelationModeleCoursFamille) \
    M(TNetApportMatiereAvant8_0_0) \
    M(TNetRelationApportPeriode)

#define NET_PARAMETRES_SY(M) \
    M(TNetParametresConfiguration) \
    M(TNetParametresEtablissementEntete) \
    M(TNetParametresIndispoParDefaut) \
    M(TNetParametresModificationTraduction) \
    M(TNetParametresProprietes) \
    M(TNetParametresStatutProfesseur) \
    M(TNetParametresTaches) \
    M(TNetParametresTemps) \
    M(TNetParametresLibelleHeure) \
    M(TNetParametresDemiPension) \
    M(TNetParametresSite)
// clang-format on

#define DECLARER_NET_TABLE(T) extern const ClasseNetTable Classe_##T;
// A const object at namespace scope is local to its file unless it is declared extern, so these
// declarations are what lets the arrays below refer to objects of other files. A name that is
// added to a list without a class object of its own compiles here and fails at link time.
NET_TABLES_SY(DECLARER_NET_TABLE)
#define DECLARER_NET_PARAMETRES(T) extern const ClasseNetParametres Classe_##T;
NET_PARAMETRES_SY(DECLARER_NET_PARAMETRES)

namespace {

// Both lists use this macro, since it needs nothing but the name. The comma it leaves after the
// last element is allowed in an initializer.
#define ADRESSE_CLASSE(T) &Classe_##T,
// The arrays hold addresses alone, which are constants, so they are filled before any dynamic
// initialization and don't depend on the order in which the files of the tables are initialized.
const ClasseNetTable* const NetTablesSy[] = {NET_TABLES_SY(ADRESSE_CLASSE)};
const ClasseNetParametres* const NetParametresSy[] = {NET_PARAMETRES_SY(ADRESSE_CLASSE)};

struct TNetDonneeParametresBaseSy : TNetDonneeParametresBase {
    explicit TNetDonneeParametresBaseSy(TNetBase& ANetBase) : TNetDonneeParametresBase(ANetBase, {{7, 0, 0, 0}}) {}

    Chaine NomDeLaClasse() const override { return u"TNetDonneeParametresBaseSy"; }
};

}  // namespace

// Tests for null before the cast, because dynamic_cast turns a null pointer into null as well, and
// a missing base would then be reported as a base of the wrong type. Both error calls have to
// leave by an exception: the code after them dereferences the pointer.
TNetBaseSy& GetNetBaseSy() {
    TNetBase* base = GetNetBase(0);
    if (!base)
        ErreurAccesNul();
    auto* baseSy = dynamic_cast<TNetBaseSy*>(base);
    if (!baseSy)
        ErreurConversion();
    return *baseSy;
}

void TNetBaseSy::SetBaseXi(TBaseXi* ABaseXi) {
    // Null is let through, which detaches the data base. This test is what makes the static_cast
    // in BaseXiSy() valid, and it stands before the inherited call so that a wrong base is refused
    // while the old one is still in place.
    if (ABaseXi && !dynamic_cast<TBaseXiSy*>(ABaseXi))
        ErreurConversion();
    TNetBaseTrans::SetBaseXi(ABaseXi);
}

// Its letterhead, its reasons of absence, the snapshots of its requests and its partitions would need the services of a
// planning that is read from a file.
void TNetBaseSy::PreparerChargement() {
    // Three conditions have to meet: the base comes from a stream, its version is known, and the
    // major number is under 10. A stream of version 9.0.5 is refused and one of 10.0.0 passes,
    // while a base that isn't read from a stream goes on to the conversions of the tables even
    // when it is older. The test for emptiness keeps VersionMajeure() from being asked of a
    // version without numbers.
    if (EstEnLectureFlux() && !GetVersion().Numeros.empty() && GetVersion().VersionMajeure() < 10)
        throw EExceptionLectureFichier(CreerErreur(RS_PlanningTropAncien, GetVersion().Couper(3).EnChaine(u".")));
    // Comes after the test, so that a refused planning raises before the inherited preparation has
    // begun.
    TNetBaseTrans::PreparerChargement();
}

Chaine TNetBaseSy::NomBaseOriginal() const {
    // Goes back one step at most: the copy takes the file name of its direct source and doesn't
    // ask that source for its own original. Without a source it falls back on its own file. A file
    // Nord.abc in some folder gives Nord.
    const TNetBase* base = EstDansEtat(ENB_SansInstanciateur) && GetBaseSource() ? GetBaseSource() : this;
    return Chaine(SansExtension(NomDeFichier(base->GetNomFichier())));
}

void TNetBaseSy::InstancierParametres() {
    // The block is filled while this function still owns it. AjouterParametresBase takes the
    // ownership at the end, and donnee is empty from then on, so further parameters have to be
    // added before that call.
    auto donnee = CreerUnique<TNetDonneeParametresBaseSy>(*this);
    for (const ClasseNetParametres* classe : NetParametresSy)
        donnee->AjouterParametres(classe->Creer(*this, *classe));
    AjouterParametresBase(std::move(donnee));
}

void TNetBaseSy::InstancierNetTables() {
    // The inherited tables come first, then those of the list in its order. The bookings show why:
    // the relations of a request look the request up while they are read, so
    // TNetDemandeReservation has to stand before them, and after the courses and the snapshots
    // that it names itself.
    TNetBaseTrans::InstancierNetTables();
    for (const ClasseNetTable* classe : NetTablesSy)
        Instancier(*this, *classe);
}

// Lets the engine make a base of the same kind without knowing the class. A class derived from
// this one has to override it again, or its copies would be plain TNetBaseSy objects.
std::unique_ptr<TNetBase> TNetBaseSy::CreerMemeClasse(const TypeCreationNetBase& ACreation) const {
    return CreerUnique<TNetBaseSy>(ACreation);
}

// The class inherits its constructors and has none of its own, so the subscription to the events
// of the base is made here, after the inherited part has done its work.
void TNetBaseSy::ApresConstruction() {
    TNetBaseTrans::ApresConstruction();
    Evenements().Event<TEvenementNetBase>().Add(Lier<&TNetBaseSy::SurEvenement>(this));
}

// The folders of the external files are named after the base.
void TNetBaseSy::SurEvenement(TNetBase&, TypeEvenementNetBase AEvenement) {
    // The order of the tests counts: SetBaseXi accepts null, and BaseXi() gives a reference, so
    // the pointer is tested before the reference is used. A base in the state
    // ENB_SansInstanciateur is left out, the same state in which NomBaseOriginal answers with the
    // name of the source.
    if (AEvenement == evt_NomBaseChange && GetBaseXi() && !EstDansEtat(ENB_SansInstanciateur))
        BaseXi().Xi<TXiFichierExterne>().DefinirFichierBase(GetNomFichier());
}
