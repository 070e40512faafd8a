#pragma once
// Checks a whole planning, and repairs it.
#include "transport/services/DeclarationService.h"

// Repairs; lists all that is wrong; stops at the first group of checks that finds something.
ENUMERATION(TypeGenreVerification, AvecReparation, AvecExtraction, AvecArret)

// clang-format off
#define METHODES_PROPRES_IServiceTests(M) \
    M(void, VerifierBase, (TypeGenreVerification) AGenreVerification, \
      (TableauCardinal&, Numero<TXiCours>) ATableauCoursRepares, (Boolean&) AResult) \
    M(void, EcrireInfosVerificationsBase)
// clang-format on
INTERFACE_SERVICE(IServiceTests, IInterface, "3C4B55D5-83D4-4CD4-953D-C3B6F196EA89")
