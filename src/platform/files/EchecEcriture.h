#pragma once
#include "platform/Erreurs.h"

// What to raise when a stream has just written less than it was given. It tells the system's reason, such as a full disk.
EWriteError EchecEcriture();
