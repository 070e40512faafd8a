#pragma once
#include "foundation/lifecycle/I_AttenteRetourAsynchrone.h"

// One whose turn of waiting handles a message of the main loop.
Ref<IAttenteRetourAsynchrone> CreerAttenteRetourAsynchrone();
