#include "services/ProxiesServicesLocauxSy.h"

#include "services/engine/ServiceSy.h"

// A service can be found once it has been made, and some stand back for an earlier one, so the order is fixed: parameter
// blocks, what all products share, entities by the names of their classes, and last the users' files.
// clang-format off
#define SERVICES_LOCAUX(M) \
    M(TServiceParametresTaches) \
    M(TServiceParametresStatutProfesseur) \
    M(TServiceParametresConfiguration) \
    M(TServiceParametresTemps) \
    M(TServiceParametresSites) \
    M(TServiceParametresIndispoParDefaut) \
    M(TServiceLettreEnvoyee) \
    M(TServiceLettreType) \
    M(TServiceMailType) \
    M(TServiceRapportDImport) \
    M(TServiceSMSEnvoye) \
    M(TServiceSMSType) \
    M(TServiceEntete) \
    M(TServiceSourceImportAuto) \
    M(TServiceAbsenceEleve) \
    M(TServiceActiviteEntreprise) \
    M(TServiceAdministreUtilisateur) \
    M(TServiceAnnulationCours) \
    M(TServiceAppel) \
    M(TServiceCalendrier) \
    M(TServiceCivilite) \
    M(TServiceClasse) \
    M(TServiceCopieGroupeUtilisateur) \
    M(TServiceCopieUtilisateur) \
    M(TServiceCours) \
    M(TServiceCoutHoraire) \
    M(TServiceCursus) \
    M(TServiceDemandeReservation) \
    M(TServiceDemiPension) \
    M(TServiceDocumentDeStage) \
    M(TServiceDocumentJoint) \
    M(TServiceEleve) \
    M(TServiceEntreprise) \
    M(TServiceEtablissement) \
    M(TServiceFamille) \
    M(TServiceFonctionDansEntreprise) \
    M(TServiceFormatImpression) \
    M(TServiceGenreEtablissement) \
    M(TServiceGroupe) \
    M(TServiceIncompatibiliteMatieres) \
    M(TServiceJourFerie) \
    M(TServiceLibelleHeure) \
    M(TServiceLienParente) \
    M(TServiceLieu) \
    M(TServiceMaitreDeStage) \
    M(TServiceMatiere) \
    M(TServiceMatiereCursus) \
    M(TServiceModaliteAdmission) \
    M(TServiceModeleCours) \
    M(TServiceModificationTraduction) \
    M(TServiceModule) \
    M(TServiceMotifAbsence) \
    M(TServiceMotifAnnulation) \
    M(TServiceOption) \
    M(TServicePartition) \
    M(TServicePays) \
    M(TServicePersonnel) \
    M(TServicePhoto) \
    M(TServicePonderation) \
    M(TServiceProfesseur) \
    M(TServiceProfession) \
    M(TServiceProgramme) \
    M(TServiceProgrammeContenu) \
    M(TServiceProvince) \
    M(TServicePublicationSurInternet) \
    M(TServiceRegroupementCours) \
    M(TServiceRelationEleveResponsable) \
    M(TServiceResponsable) \
    M(TServiceRessource) \
    M(TServiceRessourceCursus) \
    M(TServiceSalle) \
    M(TServiceSite) \
    M(TServiceSituation) \
    M(TServiceSousFamille) \
    M(TServiceStage) \
    M(TServiceStatutProfesseur) \
    M(TServiceTD) \
    M(TServiceTests) \
    M(TServiceTypologieCours) \
    M(TServiceFichierParametreUtilisateur)
// clang-format on

#define DECLARER(T) extern const ClasseService Classe_##T;
SERVICES_LOCAUX(DECLARER)

TProxiesServicesLocauxSy::TProxiesServicesLocauxSy(TBaseXiSy& ABaseXiSy, TNetBase& ANetBase) {
#define CREER(T) Classe_##T(*this, ABaseXiSy, ANetBase);
    SERVICES_LOCAUX(CREER)
}
