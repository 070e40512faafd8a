#pragma once
// Changes the planning's copies of users, and hands over what they own.
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceCopieUtilisateur(M) \
    M(void, Creer, (Cardinal) AOriginal, (const Chaine&) ANom, (Cardinal&, Numero<TXiCopieUtilisateur>) ANumeroCree) \
    M(void, ModifierIdentite, (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroCopieUtilisateur, (const Chaine&) ANom, \
      (const Chaine&) APrenom) \
    M(void, Supprimer, (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroCopieUtilisateur) \
    M(void, TransfererLesDonneesProprietairesA, (Cardinal, Numero<TXiCopieUtilisateur>) ANumeroCopieUtilisateur, \
      (Cardinal, Numero<TXiCopieUtilisateur>) ANoRemplacant)
// clang-format on
INTERFACE_SERVICE(IServiceCopieUtilisateur, IInterface, "0C3EA7A0-D00A-45BA-92CC-E4CEFE52C2F0")
