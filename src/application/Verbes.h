#pragma once
#include "platform/Types.h"

// What the command line asks for in place of a server: help, an identity, a key, the settings of the mail. The exit status of the
// process; nothing when it asks for none.
std::optional<int> TraiterVerbes();
