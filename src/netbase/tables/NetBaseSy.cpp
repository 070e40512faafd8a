#include "netbase/tables/NetBaseSy.h"

#include "netbase/engine/NetDonneeParametresBase.h"
#include "netbase/forms/NetXiTrans.h"
#include "netbase/lifecycle/ListeNetBases.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"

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
// clang-format on

#define DECLARER_NET_TABLE(T) [[gnu::weak]] extern const ClasseNetTable Classe_##T;
NET_TABLES_SY(DECLARER_NET_TABLE)

namespace {

#define ADRESSE_NET_TABLE(T) &Classe_##T,
const ClasseNetTable* const NetTablesSy[] = {NET_TABLES_SY(ADRESSE_NET_TABLE)};

struct TNetDonneeParametresBaseSy : TNetDonneeParametresBase {
    explicit TNetDonneeParametresBaseSy(TNetBase& ANetBase) : TNetDonneeParametresBase(ANetBase, {{7, 0, 0, 0}}) {}

    Chaine NomDeLaClasse() const override { return u"TNetDonneeParametresBaseSy"; }
};

}  // namespace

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
    if (ABaseXi && !dynamic_cast<TBaseXiSy*>(ABaseXi))
        ErreurConversion();
    TNetBaseTrans::SetBaseXi(ABaseXi);
}

void TNetBaseSy::InstancierParametres() {
    auto donnee = CreerUnique<TNetDonneeParametresBaseSy>(*this);
    AjouterParametresBase(std::move(donnee));
}

void TNetBaseSy::InstancierNetTables() {
    TNetBaseTrans::InstancierNetTables();
    for (const ClasseNetTable* classe : NetTablesSy) {
        if (classe)
            Instancier(*this, *classe);
    }
}

std::unique_ptr<TNetBase> TNetBaseSy::CreerMemeClasse(const TypeCreationNetBase& ACreation) const {
    return CreerUnique<TNetBaseSy>(ACreation);
}

void TNetBaseSy::ApresConstruction() {
    TNetBaseTrans::ApresConstruction();
    Evenements().Event<TEvenementNetBase>().Add(Lier<&TNetBaseSy::SurEvenement>(this));
}

// The folders of the external files are named after the base.
void TNetBaseSy::SurEvenement(TNetBase&, TypeEvenementNetBase AEvenement) {
    if (AEvenement == evt_NomBaseChange && GetBaseXi() && !EstDansEtat(ENB_SansInstanciateur))
        BaseXi().Xi<TXiFichierExterne>().DefinirFichierBase(GetNomFichier());
}
