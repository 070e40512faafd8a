#pragma once
// What kind of disk holds a path of the system.
#include "platform/Types.h"

class TOvPartition {
public:
    // It lies on another machine. False for an empty path.
    static bool EstDisqueDistant(VueChaine AChemin);
    // A number that tells a local disk from others; 0 for any other disk, or when it can't be read.
    static Cardinal GetVolumeInformation(VueChaine AChemin);
    // The running program lies on this machine, wherever its data are.
    static bool ProgrammeEstSurDisqueLocal();
};
