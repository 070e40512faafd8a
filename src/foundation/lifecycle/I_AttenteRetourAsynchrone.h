#pragma once
// How the main thread waits for work done elsewhere without leaving everything else undone.
#include "foundation/objects/Interface.h"

struct IAttenteRetourAsynchrone : virtual IInterface {
    static constexpr TGUID Id = "6D833844-7B19-415A-8A8E-41181CDF1B18"_guid;

    // One turn of waiting, on the main thread. Raises EAbort when the wait was interrupted or the program ends.
    virtual void Attendre() = 0;
    // Ends the turn under way. From any thread.
    virtual void Reveiller() = 0;
    virtual void Interrompre() = 0;
};
