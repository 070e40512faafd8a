#pragma once
// What the exchanges with the CAS bridge leave behind, one file a day, while the setting "LOG" is on.
#include "platform/Types.h"

enum class GenreJournalCAS : Byte { Federation, Erreur };

// What can't be written is lost, and told on the standard error.
void EcrireJournalCAS(GenreJournalCAS AGenre, VueChaine AMessage);
