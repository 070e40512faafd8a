#pragma once
// Whether several courses can be merged under one parent.
#include "rules/RequetesXi.h"

// All but the first stand against it.
ENUMERATION(TypeConstatFusion, cfPossible, cfSansCoursSimple, cfPeresDifferents, cfMobilite, cfSemainesCommunes,
            cfTropDeSeances, cfRegroupement, cfProprietaire, cfProtection, cfExportation, cfVoeux, cfCoursInvalide)
using TypeDiagnosticFusion = Ensemble<TypeConstatFusion>;

class TRequetesCoursProtectionDemande : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    // Compares each with the first, a child by its parent. Answers the parent that one of them has or is already.
    Cardinal DiagnosticFusion(const TypeEnsembleCardinal& ACours, TypeDiagnosticFusion& ADiagnostic) const;
};
