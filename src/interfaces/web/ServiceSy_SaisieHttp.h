#pragma once
// The data server's service for the entries made on the web: it takes the stamped document and the attached files, if any,
// applies the entry, and answers an IResultatSaisieHttp. Its other methods aren't known here.
#include "interfaces/web/DictionnaireFlux.h"
#include "interfaces/web/ResultatSaisieHttp.h"
#include "transport/services/DeclarationService.h"

// clang-format off
#define METHODES_PROPRES_IServiceSaisieHttp(M) \
    M(Ref<IResultat>, TraiterSaisie, (const Chaine&) AParametres, (const Ref<TDictionnaireFlux>&) ADictionnaireFlux)
// clang-format on
INTERFACE_SERVICE(IServiceSaisieHttp, IInterface, "68671271-8CDE-40F5-AE28-FCF74AC2642C")
