#pragma once
#include "platform/Types.h"

// The two-letter code of the language that the program speaks.
Chaine CodeLangueInterface();
