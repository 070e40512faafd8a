#pragma once
// Every switch and verb of the command line, in one table: what "sylvaro --help" says, and what the program understands.
#include "platform/Types.h"

// Says it where the command line asks for it, or holds something else. The exit status of the process is then 0 or 2; nothing
// when the program can go on.
std::optional<int> VerifierLigneDeCommande();
