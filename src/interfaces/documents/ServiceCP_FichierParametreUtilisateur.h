#pragma once
// Deletes the file in which a user's settings, or print settings, are kept, unless that user is connected.
#include "serialisation/results/Resultat.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceFichierParametreUtilisateur(M) \
    M(Ref<IResultat>, SupprimerFichierParametreUtilisateur, (Cardinal) ANumeroUtilisateur, \
      (Boolean&, Var) AUtilisateurConnecte, (Boolean&, Var) AFichierInexistant) \
    M(Ref<IResultat>, SupprimerFichierParametreImpression, (Cardinal) ANumeroUtilisateur, \
      (Boolean&, Var) AUtilisateurConnecte, (Boolean&, Var) AFichierInexistant)
// clang-format on
INTERFACE_SERVICE(IServiceFichierParametreUtilisateur, IInterface, "AB9BA197-755A-493D-8F91-BEEE1D5A671B")
