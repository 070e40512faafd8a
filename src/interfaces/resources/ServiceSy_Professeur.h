#pragma once
// Changes the teachers: as resources, and then their identity, their service with its split into T1, T2 and T3 hours and over
// the weeks, their limits, their preferred classes and what their hours cost.
#include "interfaces/resources/ServiceSy_Ressource.h"
#include "interfaces/results/ResultatOperationTableau.h"
#include "objects/values/resources/Type_ModeCalculHS.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceProfesseur(M) \
    M(void, Creer, (const Chaine&) ACode, (const Chaine&) ANom, (const Chaine&) APrenom, (Integer) AApportAnnuel, \
      (Cardinal&, Numero<TXiRessource>) ANumeroCree) \
    M(void, AjouterQuotites, (Cardinal, Numero<TXiRessource>) ANumeroProfesseur, \
      (Cardinal&, Numero<TXiQuotitesProfesseur>) ANumeroCree) \
    M(Ref<IResultat>, AffecterMatieresEnseigneesPourTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauProfesseurs, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierCivilite, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Cardinal, Numero<TXiCivilite>) ANumeroCivilite) \
    M(Ref<IResultat>, AffecterPromotionsEnseigneesPourTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauProfesseurs, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierCiviliteDuTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, \
      (Cardinal, Numero<TXiCivilite>) ANumeroCivilite, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierMotDePasse, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) AMotDePasse) \
    M(Ref<IResultat>, ModifierMotDePasseDuTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (const Chaine&) AMotDePasse, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierPrenom, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) APrenom) \
    M(void, ModifierEmail, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) AEmail) \
    M(void, ModifierNomJF, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) ANom) \
    M(void, ModifierDate, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (TDateTime) ADate) \
    M(void, ModifierAdresse1, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) AAdresse) \
    M(void, ModifierAdresse2, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) AAdresse) \
    M(void, ModifierAdresse3, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) AAdresse) \
    M(void, ModifierAdresse4, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) AAdresse) \
    M(void, ModifierCodePostal, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) ACodePostal) \
    M(void, ModifierVille, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Cardinal, Numero<TXiLieu>) ANumeroVille) \
    M(void, ModifierPays, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Cardinal, Numero<TXiPays>) ANumeroPays) \
    M(void, ModifierProvince, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Cardinal, Numero<TXiProvince>) ANumeroProvince) \
    M(void, ModifierTelephonePortable, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (const Chaine&) ATelephonePortable) \
    M(void, ModifierTelephonePortableIndicatif, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (const Chaine&) AIndicatifPortable) \
    M(Ref<IResultat>, ModifierTelephonePortableIndicatifTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (const Chaine&) AIndicatif, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierTelephoneFixe, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) ATelephoneFixe) \
    M(Ref<IResultat>, ModifierApportAnnuelDuTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (Integer) AQuotite, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierQuotiteService, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Integer) AQuotite) \
    M(void, ModifierNombreMoisDeTravail, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Integer) ANombreMois) \
    M(void, ModifierModeCalculHS, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (TypeModeCalculHS) AModeCalculHS) \
    M(void, ModifierQuotiteMensuelle, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Integer) AQuotiteMensuelle) \
    M(void, ModifierQuotiteT1, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Integer) AQuotiteT1) \
    M(void, ModifierStatut, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Cardinal, Numero<TXiStatutProfesseur>) ANumeroStatutProfesseur, (Boolean) AAvecApportHebdo) \
    M(void, ModifierQuotiteT3, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Integer) AQuotiteT3) \
    M(void, ModifierQuotiteT1MaxHebdo, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Integer) AQuotiteT1MaxHebdo) \
    M(void, ModifierQuotiteT1MaxCycle, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Integer) AQuotiteT1MaxCycle) \
    M(void, ModifierQuotiteHebdomadaire, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Cardinal) AQuotite, \
      (const TypeDomaine&) ADomaineFiltre) \
    /* Spreads the stored yearly service over the weeks; the other one given isn't used. */ \
    M(void, AffecterQuotites, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Cardinal) AQuotiteService) \
    M(void, EnleverQuotites, (Cardinal, Numero<TXiRessource>) ANumeroRessource) \
    M(void, ModifierJoursParAnMaximum, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Integer) AValeur) \
    M(Ref<IResultat>, ModifierJoursParAnMaximumTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableau, \
      (Integer) AValeur, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierJoursParSemaineMaximum, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Integer) AValeur) \
    M(Ref<IResultat>, ModifierJoursParSemaineMaximumTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableau, (Integer) AValeur, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierDemiJoursParSemaineMaximum, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (Integer) AValeur) \
    M(Ref<IResultat>, ModifierDemiJoursParSemaineMaximumTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableau, (Integer) AValeur, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, AjouterDiplomePreferentielTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableau, \
      (Cardinal, Numero<TXiRessource>) ANumeroDiplome, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, GenererAutomatiquementMotDePasseTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableau, (Integer) ANbCaracteres, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierReceptionSMS, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Boolean) AAvecReceptionSMS) \
    M(Ref<IResultat>, ModifierReceptionSMSTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (Boolean) AAvecReceptionSMS, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierReceptionEMAIL, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Boolean) AAvecReceptionEMAIL) \
    M(Ref<IResultat>, ModifierReceptionEMAILTableau, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessources, (Boolean) AAvecReceptionEMAIL, \
      (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, SupprimerDiplomePreferentielTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableau, \
      (Cardinal, Numero<TXiRessource>) ANumeroDiplome, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, ModifierCoutParDefaut, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Cardinal, Numero<TXiCoutHoraire>) ANumeroCout) \
    M(Ref<IResultat>, ModifierCoutParDefautTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableau, \
      (Cardinal, Numero<TXiCoutHoraire>) ANumeroCout, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, AffecterCoutPromo, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauPromo, \
      (std::span<const Cardinal>, Numero<TXiCoutHoraire>) ATableauCout) \
    M(Ref<IResultat>, AffecterCoutPromoTableau, (std::span<const Cardinal>, Numero<TXiRessource>) ATableauProfs, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauPromo, \
      (std::span<const Cardinal>, Numero<TXiCoutHoraire>) ATableauCout, (TypeOptionOperationTableau) AOption) \
    M(Ref<IResultat>, SupprimerAffectationsCoutPromo, (Cardinal, Numero<TXiRessource>) ANumeroRessource)
// clang-format on
INTERFACE_SERVICE(IServiceProfesseur, IServiceRessource, "C6CFAD7C-32E8-4F63-8633-0A638E9BA26C")
