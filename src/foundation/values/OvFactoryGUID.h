#pragma once
// New GUIDs, which nobody can guess.
#include "platform/Guid.h"

class TOvFactoryGUID {
public:
    static TGUID CreateTGUID();
    static Chaine CreateGUID();      // "{62BE2A43-0F1D-4E0B-9C6B-2A5D1C0E7F11}"
    static Chaine CreateGUIDHexa();  // its bytes as they lie in memory, "432ABE621D0F0B4E9C6B2A5D1C0E7F11"
};

Chaine GuidEnHexa(const TGUID& AGuid);
