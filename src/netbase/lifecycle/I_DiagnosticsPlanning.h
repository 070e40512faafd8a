#pragma once
// What the editing of courses works out once for a whole planning, and must work out anew for another. As long as nobody
// publishes it, there is nothing to keep in step.
#include "foundation/objects/DictionnaireExtensions.h"

struct IDiagnosticsPlanning : virtual IInterface {
    static constexpr TGUID Id = "4F7A92C1-D86B-4E35-9C20-A13E5B7D08F4"_guid;

    // When a planning has taken the place of the last one, when it can be used, and when it has been unloaded.
    virtual void ReconstruireDiagnosticsPlaces() = 0;
    virtual void ActualiserFamillesCumul() = 0;
    virtual void ArreterDiagnosticsCours() = 0;
};
ACCESSEUR_EXTENSION(DiagnosticsPlanning)
