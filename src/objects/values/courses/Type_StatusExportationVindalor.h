#pragma once
// What the school-life product gets of a course.
#include "foundation/objects/Description.h"

ENUMERATION(TypeStatusExportationVindalor, SVD_ExporterNotation, SVD_ExporterZOD, SVD_NonExporte,
            SVD_ExporterSeulementNotation)
