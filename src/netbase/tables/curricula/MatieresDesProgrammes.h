#pragma once
// Below 8.0.4 a programme had one subject, which its relations hold now. The table of programmes keeps it for them.
#include <map>

#include "platform/Types.h"

struct TMatieresDesProgrammes {
    std::map<Cardinal, Cardinal> MatiereDuProgramme;  // both by their numbers
};
