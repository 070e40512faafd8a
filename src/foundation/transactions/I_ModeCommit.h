#pragma once
// How the replicated base commits its transactions.
#include "foundation/objects/DictionnaireExtensions.h"

struct IModeCommit : virtual IInterface {
    static constexpr TGUID Id = "1AA6C10B-46CB-48C3-9999-09DF1B9ED3DB"_guid;

    virtual Integer GetModeCommit() const = 0;
};

ACCESSEUR_EXTENSION(ModeCommit)
