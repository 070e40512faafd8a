#pragma once
// Changes the planning's copies of the groups of the user base.
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceCopieGroupeUtilisateur(M) \
    M(void, Creer, (Cardinal) AOriginal, (const Chaine&) ANom, \
      (Cardinal&, Numero<TXiCopieGroupeUtilisateur>) ANumeroCree) \
    M(void, ModifierNom, (Cardinal, Numero<TXiCopieGroupeUtilisateur>) ANumeroCopieGroupeUtilisateur, \
      (const Chaine&) ANom) \
    M(void, Supprimer, (Cardinal, Numero<TXiCopieGroupeUtilisateur>) ANumeroCopieGroupeUtilisateur)
// clang-format on
INTERFACE_SERVICE(IServiceCopieGroupeUtilisateur, IInterface, "118478B5-5B4F-4B01-9CC3-575A827A8975")
