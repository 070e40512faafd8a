#pragma once
// Changes the teaching programmes of resources, and who teaches them: a service is the resources and teachers that
// share an IdentRPR.
#include "interfaces/results/ResultatOperationTableau.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceProgramme(M) \
    M(void, Creer, (Cardinal, Numero<TXiRessource>) ANumeroRessource, (const Chaine&) ANom, \
      (Cardinal&, Numero<TXiProgramme>) ANumeroCree) \
    M(void, ModifierNom, (Cardinal, Numero<TXiProgramme>) ANumeroProgramme, (const Chaine&) ANomProgramme) \
    M(Ref<IResultat>, SupprimerTableau, (std::span<const Cardinal>, Numero<TXiProgramme>) ATableauProgrammes, \
      (TypeOptionOperationTableau) AOption) \
    M(void, AssocierUnService, (Cardinal, Numero<TXiProgramme>) ANumeroProgramme, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauRessource, \
      (std::span<const Cardinal>, Numero<TXiRessource>) ATableauProf, (Cardinal, Numero<TXiMatiere>) ANumeroMatiere) \
    /* All services of a programme; one service. */ \
    M(void, EnleverLeServiceAssocie, (Cardinal, Numero<TXiProgramme>) ANumeroProgramme) \
    M(void, EnleverLeServiceAssocieI, (Cardinal) AIdentRPR)
// clang-format on
INTERFACE_SERVICE(IServiceProgramme, IInterface, "37AC7B7E-5814-48FB-9FA4-05690717C132")
