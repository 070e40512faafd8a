#pragma once
// Changes the supervisors of internships. When one goes, letters and SMS forget them.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceMaitreDeStage(M) \
    M(void, Creer, (const Chaine&) ANom, (const Chaine&) APrenoms, \
      (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise, (Cardinal&, Numero<TXiMaitreDeStage>) ANumeroCree) \
    M(void, Supprimer, (Cardinal, Numero<TXiMaitreDeStage>) ANumeroMaitreDeStage) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiMaitreDeStage>) ATableauMaitresDeStage, \
      (TypeOptionOperationTableau) AOption) \
    M(void, ModifierCivilite, (Cardinal, Numero<TXiMaitreDeStage>) ANumeroMaitreDeStage, \
      (Cardinal, Numero<TXiCivilite>) ANumeroCivilite) \
    M(void, ModifierNom, (Cardinal, Numero<TXiMaitreDeStage>) ANumeroMaitreDeStage, (const Chaine&) ANom) \
    M(void, ModifierPrenoms, (Cardinal, Numero<TXiMaitreDeStage>) ANumeroMaitreDeStage, (const Chaine&) APrenoms) \
    M(void, ModifierEmail, (Cardinal, Numero<TXiMaitreDeStage>) ANumeroMaitreDeStage, (const Chaine&) AEmail) \
    M(void, ModifierTelephoneFixe, (Cardinal, Numero<TXiMaitreDeStage>) ANumeroMaitreDeStage, \
      (const Chaine&) ATelephoneFixe) \
    M(void, ModifierTelephonePortableIndicatif, (Cardinal, Numero<TXiMaitreDeStage>) ANumeroMaitreDeStage, \
      (const Chaine&) ATelephonePortableIndicatif) \
    M(void, ModifierTelephonePortableNumero, (Cardinal, Numero<TXiMaitreDeStage>) ANumeroMaitreDeStage, \
      (const Chaine&) ATelephonePortableNumero) \
    M(void, ModifierFax, (Cardinal, Numero<TXiMaitreDeStage>) ANumeroMaitreDeStage, (const Chaine&) AFax) \
    M(void, ModifierEntreprise, (Cardinal, Numero<TXiMaitreDeStage>) ANumeroMaitreDeStage, \
      (Cardinal, Numero<TXiEntreprise>) ANumeroEntreprise) \
    M(void, ModifierFonction, (Cardinal, Numero<TXiMaitreDeStage>) ANumeroMaitreDeStage, \
      (Cardinal, Numero<TXiFonctionDansEntreprise>) ANumeroFonction)
// clang-format on
INTERFACE_SERVICE(IServiceMaitreDeStage, IInterface, "68487AD3-7ECE-4BA3-A119-D017D65BB2B0")
