#pragma once
// Work that would keep the loop's callers waiting goes to a thread of its own, while the loop turns.
#include "platform/system/Boucle.h"

// Returns once the task is done, also when the loop is told to quit, and raises what it raised. The task may use whatever the
// caller holds, but nothing that the loop may change meanwhile.
void ExecuterAPart(TBoucle& ABoucle, const TBoucle::Tache& ATache);
