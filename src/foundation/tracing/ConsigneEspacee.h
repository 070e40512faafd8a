#pragma once
// A line of the log for what may happen thousands of times in a row: it is written once a minute at most.
#include "platform/Types.h"

class TConsigneEspacee {
public:
    void Consigner(VueChaine ALigne);

private:
    std::optional<UInt64> FDerniere;  // in TicsMillisecondes
};
