#pragma once
// Changes the tree of settings of the web site. AModifie tells a value that somebody chose from one that the program set;
// the latter also becomes the default.
#include "foundation/values/Type_HttpVariable.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServicePublicationSurInternet(M) \
    M(void, Creer, (Cardinal) AIdentPere, (const Chaine&) ANom, (Cardinal) AIndice, (const Chaine&) AValeur, \
      (TypeHttpVariable) ATypeVariable, (Cardinal&, Numero<TXiPublicationSurInternet>) ANumeroCree, \
      (Boolean) APublie, (Boolean) AModifie) \
    M(void, ModifierValeur, (Cardinal, Numero<TXiPublicationSurInternet>) ANumeroPublicationSurInternet, \
      (const Chaine&) AValeur, (Boolean) AModifie) \
    M(void, ModifierIndice, (Cardinal, Numero<TXiPublicationSurInternet>) ANumeroPublicationSurInternet, \
      (Cardinal) AIndice) \
    M(void, ModifierPublie, (Cardinal, Numero<TXiPublicationSurInternet>) ANumeroPublicationSurInternet, \
      (Boolean) APublie, (Boolean) AModifie) \
    M(void, Supprimer, (Cardinal, Numero<TXiPublicationSurInternet>) ANumeroPublicationSurInternet)
// clang-format on
INTERFACE_SERVICE(IServicePublicationSurInternet, IInterface, "5E91DA43-F4A4-4B48-8489-7E046B56EB0C")
