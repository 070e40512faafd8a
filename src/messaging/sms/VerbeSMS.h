#pragma once
// "sylvaro -TesterSms" tells whether this machine reaches the SMS gateway.
#include "platform/Types.h"

// False when the command line doesn't ask for it. Raises when the gateway can't be reached.
bool TraiterVerbeSMS();
