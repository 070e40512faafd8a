#pragma once
// "sylvaro -Assistance [-Base FILE]" asks for a question to the support service and sends it, with the planning of that file.
#include "platform/Types.h"

// False when the command line doesn't ask for it. Raises when the mail can't leave.
bool TraiterVerbeAssistance();
