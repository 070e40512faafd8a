#pragma once
// Long work, and the loop's callers who mustn't wait for it. The first two ways are waits like any other.
#include "platform/system/Boucle.h"

// It goes to a thread of its own, while the loop turns. Returns once the task is done, also when the loop is told to quit, and
// raises what it raised. The task may use whatever the caller holds, but nothing that the loop may change meanwhile.
void ExecuterAPart(TBoucle& ABoucle, const TBoucle::Tache& ATache);

// Or it stays on the main loop's thread, and calls this between its pieces: once it has held the loop for a while, what is ready
// passes first. It costs next to nothing otherwise.
void LaisserPasser();

// Or nobody waits for it: one piece after the other, once the caller is done, until AMorceau answers that there are no more.
void TerminerPlusTard(std::function<bool()> AMorceau);
