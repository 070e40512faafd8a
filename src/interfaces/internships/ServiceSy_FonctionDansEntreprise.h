#pragma once
// Changes the functions that people have in companies.
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceFonctionDansEntreprise(M) \
    M(void, Ajouter, (const Chaine&) ANom, (Cardinal&, Numero<TXiFonctionDansEntreprise>) ANumeroCree) \
    M(void, Modifier, (Cardinal, Numero<TXiFonctionDansEntreprise>) ANumeroFonctionDansEntreprise, \
      (const Chaine&) ANom) \
    M(void, Supprimer, (Cardinal, Numero<TXiFonctionDansEntreprise>) ANumeroFonctionDansEntreprise)
// clang-format on
INTERFACE_SERVICE(IServiceFonctionDansEntreprise, IInterface, "2D28B893-1F44-4D9E-9A5F-F0B51AFE2C0E")
