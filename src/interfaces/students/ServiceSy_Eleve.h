#pragma once
// Changes the students, how they are known on the web, and their memberships of classes, groups and parts: periods from an
// entry to an exit date, of which 0 stands for the first and the last day of the year.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceEleve(M) \
    M(void, Creer, (const Chaine&) ANom, (const Chaine&) APrenom, (TDateTime) ADate, (Boolean) ASexe, \
      (Cardinal&, Numero<TXiEleve>) ANumeroCree) \
    M(void, InsererDansLaRessource, (Cardinal, Numero<TXiEleve>) ANumeroEleve, \
      (Cardinal, Numero<TXiRessource>) ANumeroRessource, (TDateTime) ADateEntree, \
      (Cardinal&, Numero<TXiRelationRessourceEleve>) ANumeroCree) \
    M(Ref<IResultat>, InsererTableauDansLaRessource, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (Cardinal, Numero<TXiRessource>) ANumeroRessource, (TDateTime) ADateEntree, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, InsererTableauDansTableauRessource, \
      (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (TDateTime) ADateEntree, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierCivilite, (Cardinal, Numero<TXiEleve>) ANumeroEleve, \
      (Cardinal, Numero<TXiCivilite>) ANumeroCivilite) \
    M(Ref<IResultat>, ModifierCiviliteTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (Cardinal, Numero<TXiCivilite>) ANumeroCivilite, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierNom, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) ANom) \
    M(void, ModifierNomJF, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) ANomJF) \
    M(void, ModifierPrenom, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) APrenom) \
    M(Ref<IResultat>, ModifierNumeroNational, (Cardinal, Numero<TXiEleve>) ANumeroEleve, \
      (const Chaine&) ANumeroNational) \
    M(void, ModifierDate, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (TDateTime) ADate) \
    M(void, ModifierLieu, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (Cardinal, Numero<TXiLieu>) ANumeroLieu) \
    M(Ref<IResultat>, ModifierLieuTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (Cardinal, Numero<TXiLieu>) ANumeroLieu, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierPays, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (Cardinal, Numero<TXiPays>) ANumeroPays) \
    M(Ref<IResultat>, ModifierPaysTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (Cardinal, Numero<TXiPays>) ANumeroPays, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierSexe, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (Boolean) ASexe) \
    M(Ref<IResultat>, ModifierSexeTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (Boolean) ASexe, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierCursus, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) ACursus) \
    M(void, ModifierRedoublant, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (Boolean) ARedoublant) \
    M(Ref<IResultat>, ModifierRedoublantTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (Boolean) ARedoublant, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierModaliteAdmission, (Cardinal, Numero<TXiEleve>) ANumeroEleve, \
      (Cardinal, Numero<TXiModaliteAdmission>) ANumeroModaliteAdmission) \
    M(Ref<IResultat>, ModifierModaliteAdmissionTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (Cardinal, Numero<TXiModaliteAdmission>) ANumeroModalite, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierEmail, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) AEmail) \
    M(void, ModifierAdresse1, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) AAdresse) \
    M(void, ModifierAdresse2, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) AAdresse) \
    M(void, ModifierAdresse3, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) AAdresse) \
    M(void, ModifierAdresse4, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) AAdresse) \
    M(void, ModifierCodePostal, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) ACodePostal) \
    M(void, ModifierVille, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (Cardinal, Numero<TXiLieu>) ANumeroVille) \
    M(Ref<IResultat>, ModifierVilleTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (Cardinal, Numero<TXiLieu>) ANumeroVille, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierPaysAdresse, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (Cardinal, Numero<TXiPays>) ANumeroPays) \
    M(void, ModifierProvinceAdresse, (Cardinal, Numero<TXiEleve>) ANumeroEleve, \
      (Cardinal, Numero<TXiProvince>) ANumeroProvince) \
    M(void, ModifierTelephoneFixe, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) ATelephone) \
    M(void, ModifierTelephonePortable, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) ATelephone) \
    M(void, ModifierTelephonePortableIndicatif, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) AIndicatif) \
    M(Ref<IResultat>, ModifierTelephonePortableIndicatifTableau, \
      (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, (const Chaine&) AIndicatif, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierProprio, (Cardinal, Numero<TXiEleve>) ANumeroEleve, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroCopieUtilisateur) \
    M(Ref<IResultat>, ModifierProprioTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroCopieUtilisateur, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierReceptionSMS, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (Boolean) AAvecReceptionSMS) \
    M(Ref<IResultat>, ModifierReceptionSMSTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (Boolean) AAvecReceptionSMS, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierDestinataireEnvoiInfo, (Cardinal, Numero<TXiEleve>) ANumeroEleve, \
      (Boolean) ADestinataireEnvoiInfo) \
    M(Ref<IResultat>, ModifierDestinataireEnvoiInfoEleveTabeauPourTableau, \
      (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, (Boolean) ADestinataireEnvoiInfo, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierIdentifiant, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) AIdentifiant) \
    M(void, ModifierIdentifiantConnexion, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) AIdentifiant) \
    M(void, ModifierMotDePasse, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) AMotDePasse) \
    M(Ref<IResultat>, ModifierMotDePasseDuTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (const Chaine&) AMotDePasse, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, GenererAutomatiquementMotDePasseTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableau, \
      (Integer) ANbCaracteres, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierDateEntreeDansLaPromoEleve, \
      (Cardinal, Numero<TXiRelationRessourceEleve>) ANoRelationRessourceEleve, (TDateTime) ADate) \
    M(Ref<IResultat>, ModifierDateEntreeDansTableauPromoEleve, \
      (std::span<const Cardinal>, Numero<TXiRelationRessourceEleve>) ATableauRelRessourcesEleves, (TDateTime) ADate, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierDateSortieDansLaPromoEleve, \
      (Cardinal, Numero<TXiRelationRessourceEleve>) ANoRelationRessourceEleve, (TDateTime) ADate) \
    M(Ref<IResultat>, ModifierDateSortieDansTableauPromoEleve, \
      (std::span<const Cardinal>, Numero<TXiRelationRessourceEleve>) ATableauRelRessourcesEleves, (TDateTime) ADate, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, EffacerIdentifiantTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (TypeOptionOperationTableau) AOption) \
    M(void, SupprimerPromotionsAffecteesHorsDate, (TDateTime) ADateDebut, (TDateTime) ADateFin) \
    M(void, ModifierIdentifiantCAS, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (const Chaine&) AIdentifiantCAS) \
    M(Ref<IResultat>, EffacerIdentifiantCASTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, EffacerIdentifiantConnexionTableau, \
      (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierPublication, (Cardinal, Numero<TXiEleve>) ANumeroEleve, (Boolean) AEstPublie) \
    M(Ref<IResultat>, ModifierPublicationTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (Boolean) AEstPublie, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierPromotionsTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (TDateTime) ADateChangement, (std::span<const Cardinal>, Numero<TXiRessource>) ATabPromosAAjouterSurAnnee, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATabPromosASupprimerSurAnnee, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATabPromosEntree, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATabPromosSortie, (TypeOptionOperationTableau) AOption) \
    M(void, Supprimer, (Cardinal, Numero<TXiEleve>) ANumeroEleve) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, SupprimerTous, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, RetirerDeLaRessource, (Cardinal, Numero<TXiEleve>) ANumeroEleve, \
      (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Boolean) ASupprimerLiensAuto, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, RetirerTableauDeLaRessource, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (Cardinal, Numero<TXiRessource>) ANumeroRessource, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, RetirerTableauDuTableauRessources, (std::span<const Cardinal>, Numero<TXiEleve>) ATableauEleves, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, SupprimerTableauRelationsRessourceEleve, \
      (std::span<const Cardinal>, Numero<TXiRelationRessourceEleve>) ATableauRelationsRessourceEleve, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceEleve, IInterface, "C5C4A63A-79CB-4F2A-A4AC-56FDD62504F7")
