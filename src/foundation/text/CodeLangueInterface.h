#pragma once
// The language of the texts that the program shows.
#include "platform/Types.h"

// The number of its locale: 1036 for the French of France. 0 when the language module doesn't tell.
Cardinal LocaleInterface();

// The code by which the maker's services know it: "fr", "it", "be", "ch", "ne", "al", "en", "ar"; empty for any other.
Chaine CodeLangueInterface();
