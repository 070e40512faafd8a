#pragma once
// The ways to write a weighting.
#include "foundation/objects/Description.h"

ENUMERATION(TypeFormatPonderationStr, FPDefaut, FPHeureMinuteSeconde, FPHeureMinute, FPFraction, FPNumerateur,
            FPDenominateur, FPReelAvec3Decimales, FPReelAvecIndicateurApprox)
