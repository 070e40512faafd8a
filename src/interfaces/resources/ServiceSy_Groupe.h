#pragma once
// Changes the groups, and the classes and parts of classes that they gather.
#include "interfaces/resources/ServiceSy_Ressource.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceGroupe(M) \
    M(void, Creer, (const Chaine&) ACode, (const Chaine&) ANom, (Cardinal) AEffectif, \
      (Cardinal&, Numero<TXiRessource>) ANumeroCree) \
    M(void, AjouterComposante, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Cardinal, Numero<TXiRessource>) ANumeroGroupe) \
    M(void, SoustraireComposante, (Cardinal, Numero<TXiRessource>) ANumeroRessource, \
      (Cardinal, Numero<TXiRessource>) ANumeroGroupe) \
    M(void, TransfererComposante, (Cardinal, Numero<TXiRessource>) ANumeroGroupeOrigine, \
      (Cardinal, Numero<TXiRessource>) ANumeroComposante, (Cardinal, Numero<TXiRessource>) ANumeroGroupeDestinataire)
// clang-format on
INTERFACE_SERVICE(IServiceGroupe, IServiceRessource, "49E4D733-8DBF-4F74-802A-9A08FB2734DD")
