#pragma once
// What the exchanges with the CAS bridge leave behind, one file a day, while the setting "LOG" is on.
#include "platform/Types.h"

enum class GenreJournalCAS : Byte { Federation, Erreur };

// A line that can't be written is told on the standard error.
void EcrireJournalCAS(GenreJournalCAS AGenre, VueChaine AMessage);
