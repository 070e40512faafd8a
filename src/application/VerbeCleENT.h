#pragma once
// The key shared with the digital workspace stands scrambled in the settings file, so nobody can write it there by hand. The
// verb "EnregistrerCleENT" asks for it. It refuses while a server has the folder, which would save its own settings over these.
#include "platform/Types.h"

// False when the command line has no such verb. Raises when it fails.
bool TraiterVerbeCleENT();
