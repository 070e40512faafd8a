#pragma once
// The few files that lie outside the program's folder, where whoever installs it says: their paths are native ones.
#include <sys/types.h>

#include "platform/Types.h"

// A new file takes the old one's place once it is whole: whoever had the old one open sees nothing of it. Raises EOSError.
void EcrireFichierSysteme(const std::string& AChemin, const std::string& AContenu, mode_t ADroits,
                          uid_t AProprietaire = uid_t(-1));
