#pragma once
// Files that travel signed: CMS messages in DER that contain what they sign, as "openssl cms -sign -binary -nodetach -outform DER"
// makes them.
#include "platform/Types.h"

// Writes what the message holds into a new file, for its owner alone; both paths are native ones. False, without that file, unless
// this very certificate, in PEM, has signed it: those that the message brings don't count, nor those that the machine trusts.
// Raises EOSError for a file that can't be opened. It needs as much memory as the message takes.
bool ExtraireMessageSigne(const std::string& AMessage, const std::string& ADestination, VueOctets ACertificat);
