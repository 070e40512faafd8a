#pragma once
// Changes the statuses of teachers: the yearly service of each, its split into T1, T2 and T3 hours, its weekly service and
// which one is the default.
#include "interfaces/results/ResultatOperationTableau.h"
#include "serialisation/values/Domaine.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceStatutProfesseur(M) \
    M(void, Creer, (const Chaine&) ANom, (Integer) AQuotite, (Integer) AT1, (Integer) AT3, \
      (Cardinal&, Numero<TXiStatutProfesseur>) ANumeroCree) \
    M(void, ModifierNom, (Cardinal, Numero<TXiStatutProfesseur>) ANumeroStatutProfesseur, (const Chaine&) ANom) \
    M(void, ModifierQuotite, (Cardinal, Numero<TXiStatutProfesseur>) ANumeroStatutProfesseur, (Integer) AQuotite) \
    M(void, ModifierT1, (Cardinal, Numero<TXiStatutProfesseur>) ANumeroStatutProfesseur, (Integer) AT1) \
    M(void, ModifierT2Forfait, (Cardinal, Numero<TXiStatutProfesseur>) ANumeroStatutProfesseur, (Integer) AT2Forfait) \
    M(void, ModifierT3, (Cardinal, Numero<TXiStatutProfesseur>) ANumeroStatutProfesseur, (Integer) AT3) \
    M(void, ModifierDefaut, (Cardinal, Numero<TXiStatutProfesseur>) ANumeroStatutProfesseur, (Boolean) ADefaut) \
    M(void, ModifierMaxT1ParSemaine, (Cardinal, Numero<TXiStatutProfesseur>) ANumeroStatutProfesseur, \
      (Integer) AMaxT1) \
    M(void, ModifierMaxT1ParCycle, (Cardinal, Numero<TXiStatutProfesseur>) ANumeroStatutProfesseur, (Integer) AMaxT1) \
    M(void, ModifierDomaineApplication, (Cardinal, Numero<TXiStatutProfesseur>) ANumeroStatutProfesseur, \
      (const TypeDomaine&) ADomaine) \
    M(Ref<IResultat>, ModifierDomaineApplicationTableau, \
      (std::span<const Cardinal>, Numero<TXiStatutProfesseur>) ATableauStatutsProf, (const TypeDomaine&) ADomAAjouter, \
      (const TypeDomaine&) ADomAEnlever, (TypeOptionOperationTableau) AOption) \
    M(void, ModifierQuotiteHebdo, (Cardinal, Numero<TXiStatutProfesseur>) ANumeroStatutProfesseur, (Integer) AQuotite) \
    M(void, Supprimer, (Cardinal, Numero<TXiStatutProfesseur>) ANumeroStatutProfesseur) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiStatutProfesseur>) ATableauStatuts, \
      (TypeOptionOperationTableau) AOption)
// clang-format on
INTERFACE_SERVICE(IServiceStatutProfesseur, IInterface, "00467D1A-B16F-4254-AB2C-D1D2388CB62A")

class TBaseXi;
class TListeProxiesServicesInvocables;

// Makes a status the default one, and the former one an ordinary one. False when the service refuses, and for 0.
bool MettreStatutParDefaut(const TListeProxiesServicesInvocables& AListe, const TBaseXi& ABase, Cardinal AStatut);
// That whose ratio is nearest, in ten-thousandths.
bool ChoisirStatutParDefaut(const TListeProxiesServicesInvocables& AListe, const TBaseXi& ABase, Double ARapport);
