#pragma once
// Changes the texts of the program that an establishment replaces by its own.
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceModificationTraduction(M) \
    M(void, ModifierAvecRemplacement, (Boolean) AAvecRemplacement) \
    /* Up to eight texts at once. An empty value gives the text back. */ \
    M(void, ModifierOuAjouterTraductions, (std::span<const Chaine>) AClef, (std::span<const Chaine>) AValeur)
// clang-format on
INTERFACE_SERVICE(IServiceModificationTraduction, IInterface, "4BF6ADD6-EA27-4D98-9172-424D0EB5368F")
