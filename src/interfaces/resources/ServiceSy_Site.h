#pragma once
// Changes the sites and the time that it takes from one to another. One of them is the default.
#include "foundation/values/TypesGraphiques.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceSite(M) \
    M(void, Creer, (const Chaine&) ANom, (TColor) ACouleur, (Cardinal&, Numero<TXiSite>) ANumeroCree) \
    M(void, ModifierNom, (Cardinal, Numero<TXiSite>) ANumeroSite, (const Chaine&) ANom) \
    /* The new default. */ \
    M(void, ModifierParDefaut, (Cardinal, Numero<TXiSite>) ANumeroSite) \
    M(void, ModifierCouleur, (Cardinal, Numero<TXiSite>) ANumeroSite, (TColor) ACouleur) \
    M(void, ModifierDureeTrajet, (Cardinal, Numero<TXiTrajetSite>) ANumeroTrajetSite, (Integer) ADureeTrajet) \
    /* Its rooms go to the default site, its courses to none. */ \
    M(void, Supprimer, (Cardinal, Numero<TXiSite>) ANumeroSite)
// clang-format on
INTERFACE_SERVICE(IServiceSite, IInterface, "F8DB0E44-8DD3-4447-A494-87C2F3E0A4D6")
