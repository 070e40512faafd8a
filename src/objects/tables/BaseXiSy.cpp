#include "objects/tables/BaseXiSy.h"

#include "objects/parameters/ParametresSy_Configuration.h"
#include "objects/parameters/ParametresSy_DemiPension.h"
#include "objects/parameters/ParametresSy_EtablissementEntete.h"
#include "objects/parameters/ParametresSy_IndispoParDefaut.h"
#include "objects/parameters/ParametresSy_ModificationTraduction.h"
#include "objects/parameters/ParametresSy_Proprietes.h"
#include "objects/parameters/ParametresSy_Site.h"
#include "objects/parameters/ParametresSy_StatutProfesseur.h"
#include "objects/parameters/ParametresSy_Taches.h"
#include "objects/values/Type_SemaineEtPlace.h"
#include "objects/values/bookings/Type_Administre.h"
#include "objects/values/bookings/Type_DemandeReservation.h"
#include "objects/values/courses/Type_GenreModifiant.h"
#include "objects/values/curricula/Type_GenreApport.h"
#include "objects/values/documents/Type_GenreIndividuMessage.h"
#include "objects/values/resources/Type_GenreFamilles.h"

// A table refers only to itself and to those before it, so a base can be filled in this order.
// clang-format off
#define TABLES_SY(M) \
    M(TXiActiviteEntreprise) \
    M(TXiCivilite) \
    M(TXiCopieGroupeUtilisateur) \
    M(TXiCopieUtilisateur) \
    M(TXiCalendrier) \
    M(TXiCoutHoraire) \
    M(TXiCursus) \
    M(TXiEntete) \
    M(TXiFamille) \
    M(TXiFichierExterne) \
    M(TXiFonctionDansEntreprise) \
    M(TXiFormatImpression) \
    M(TXiGenreEtablissement) \
    M(TXiEtablissement) \
    M(TXiJourFerie) \
    M(TXiLibelleMatiereCursus) \
    M(TXiLienParente) \
    M(TXiLiveEdu) \
    M(TXiMailType) \
    M(TXiMatiere) \
    M(TXiMemoCours) \
    M(TXiModaliteAdmission) \
    M(TXiModule) \
    M(TXiMatiereCursus) \
    M(TXiMotifAnnulation) \
    M(TXiPays) \
    M(TXiLieu) \
    M(TXiPersonnel) \
    M(TXiPonderation) \
    M(TXiProfession) \
    M(TXiProvince) \
    M(TXiEleve) \
    M(TXiEntreprise) \
    M(TXiMaitreDeStage) \
    M(TXiPhoto) \
    M(TXiPublicationSurInternet) \
    M(TXiRapportDImport) \
    M(TXiRegroupementCours) \
    M(TXiRelationCursusModule) \
    M(TXiRelationMatieres) \
    M(TXiSite) \
    M(TXiSituation) \
    M(TXiResponsable) \
    M(TXiRelationEleveResponsable) \
    M(TXiSourceImportAuto) \
    M(TXiSousFamille) \
    M(TXiStage) \
    M(TXiDatesDeStage) \
    M(TXiDocumentDeStage) \
    M(TXiStatutProfesseur) \
    M(TXiRessource) \
    M(TXiDisponibiliteRessource) \
    M(TXiDocumentJoint) \
    M(TXiLettreType) \
    M(TXiLettreEnvoyee) \
    M(TXiLibelleClasse) \
    M(TXiLibelleSalle) \
    M(TXiLiensPartie) \
    M(TXiPartition) \
    M(TXiProgramme) \
    M(TXiProgrammeContenu) \
    M(TXiProtectionRessource) \
    M(TXiQuotitesProfesseur) \
    M(TXiRelationCoutProfesseur) \
    M(TXiRelationDocumentJoint) \
    M(TXiRelationLogisticienSalle) \
    M(TXiRelationProfesseurDiplome) \
    M(TXiRelationProgrammeRessource) \
    M(TXiRelationRessourceEleve) \
    M(TXiRelationRessourceMatiere) \
    M(TXiRelationRessourcePartition) \
    M(TXiRelationRessources) \
    M(TXiRessourceCursus) \
    M(TXiSMSType) \
    M(TXiMotifAbsence) \
    M(TXiAbsenceEleve) \
    M(TXiSMSEnvoye) \
    M(TXiTrajetSite) \
    M(TXiTypologieCours) \
    M(TXiApportCursus) \
    M(TXiCours) \
    M(TXiRelationParenteCours) \
    M(TXiAnnulationCours) \
    M(TXiAppel) \
    M(TXiDemandeReservationHistoriqueCours) \
    M(TXiDemandeReservation) \
    M(TXiDisponibiliteCours) \
    M(TXiModeleCours) \
    M(TXiPersonnalisationCursus) \
    M(TXiProtectionCours) \
    M(TXiProtectionModeleCours) \
    M(TXiRelationAnnulationCoursRessource) \
    M(TXiRelationCours) \
    M(TXiRelationCoursCursus) \
    M(TXiRelationDemandeReservationDestinataire) \
    M(TXiRelationDemandeReservationHistoriqueCoursRessource) \
    M(TXiRelationDemandeReservationRelationCours) \
    M(TXiRelationDemandeReservationSalleInitiale) \
    M(TXiRelationDemandeReservationSousFamille) \
    M(TXiRelationFamille) \
    M(TXiRelationModeleCoursFamille)
// clang-format on

#define DECLARER_TABLE(T) \
    struct T;             \
    extern const ClasseXi Classe_##T;
TABLES_SY(DECLARER_TABLE)

TBaseXiSy::TBaseXiSy(Integer ANumeroBase) : TBaseXi(ANumeroBase) {}
TBaseXiSy::~TBaseXiSy() = default;

void TBaseXiSy::CreerParametres() {
    AjouterParametres(std::make_unique<TParametresConfiguration>());
    AjouterParametres(std::make_unique<TParametresEtablissementEntete>());
    AjouterParametres(std::make_unique<TParametresIndispoParDefaut>());
    AjouterParametres(std::make_unique<TParametresModificationTraduction>());
    AjouterParametres(std::make_unique<TParametresProprietes>());
    AjouterParametres(std::make_unique<TParametresStatutProfesseur>());
    AjouterParametres(std::make_unique<TParametresTaches>());
    AjouterParametres(std::make_unique<TParametresTemps>());
    AjouterParametres(std::make_unique<TParametresLibelleHeure>(Parametres<TParametresTemps>()));
    AjouterParametres(std::make_unique<TParametresDemiPension>(Parametres<TParametresLibelleHeure>()));
    AjouterParametres(std::make_unique<TParametresSite>(Parametres<TParametresTemps>()));

    FFactorySemaineEtPlace = std::make_unique<TFactoryTypeSemaineEtPlace>(Parametres<TParametresLibelleHeure>());
}

// The defaults of the hour labels, the lunch break and the sites are worked out from the time grid.
void TBaseXiSy::InitialiserParametres() {
    Parametres<TParametresConfiguration>().Initialiser();
    Parametres<TParametresTemps>().Initialiser();
    Parametres<TParametresProprietes>().Initialiser();
    Parametres<TParametresLibelleHeure>().Initialiser();
    Parametres<TParametresDemiPension>().Initialiser();
    Parametres<TParametresEtablissementEntete>().Initialiser();
    Parametres<TParametresModificationTraduction>().Initialiser();
    Parametres<TParametresSite>().Initialiser();
    Parametres<TParametresStatutProfesseur>().Initialiser();
    Parametres<TParametresTaches>().Initialiser();
    Parametres<TParametresIndispoParDefaut>().Initialiser();
}

void TBaseXiSy::CreerTables() {
#define AJOUTER_TABLE(T) AjouterTable(Classe_##T);
    TABLES_SY(AJOUTER_TABLE)
}

void TBaseXiSy::DeclarerTablesParGenre() {
    DeclarerTableDuGenre(ddrProfesseur, Table<TXiRessource>);
    DeclarerTableDuGenre(ddrUtilisateur, Table<TXiCopieUtilisateur>);

    DeclarerTableDuGenre(ApportCursus, Table<TXiCursus>);
    DeclarerTableDuGenre(ApportModule, Table<TXiModule>);

    DeclarerTableDuGenre(GF_Matieres, Table<TXiMatiere>);
    DeclarerTableDuGenre(GF_Professeurs, Table<TXiRessource>);
    DeclarerTableDuGenre(GF_Classes, Table<TXiRessource>);
    DeclarerTableDuGenre(GF_Eleves, Table<TXiEleve>);
    DeclarerTableDuGenre(GF_Salles, Table<TXiRessource>);
    DeclarerTableDuGenre(GF_Cursus, Table<TXiCursus>);
    DeclarerTableDuGenre(GF_Modules, Table<TXiModule>);
    DeclarerTableDuGenre(GF_Cours, Table<TXiCours>);

    DeclarerTableDuGenre(Grp, Table<TXiCopieGroupeUtilisateur>);
    DeclarerTableDuGenre(User, Table<TXiCopieUtilisateur>);

    for (TypeGenreRessource genre : {Professeur, Groupe, Classe, TD, Option, Salle})
        DeclarerTableDuGenre(genre, Table<TXiRessource>);

    DeclarerTableDuGenre(GIM_Enseignant, Table<TXiRessource>);
    DeclarerTableDuGenre(GIM_Etudiant, Table<TXiEleve>);
    DeclarerTableDuGenre(GIM_Parent, Table<TXiResponsable>);
    DeclarerTableDuGenre(GIM_Personnel, Table<TXiPersonnel>);
    DeclarerTableDuGenre(GIM_ResponsableEntreprise, Table<TXiEntreprise>);
    DeclarerTableDuGenre(GIM_MaitreDeStage, Table<TXiMaitreDeStage>);

    DeclarerTableDuGenre(dmUtilisateur, Table<TXiCopieUtilisateur>);
    DeclarerTableDuGenre(dmRessource, Table<TXiRessource>);
}
