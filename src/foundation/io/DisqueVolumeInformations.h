#pragma once
// Whether a disk can be used, before a base is opened or saved on it.
#include "platform/Types.h"

enum EDiskStatus : Byte {
    DS_UnKnown,
    DS_PathNotFound,
    DS_DiskHasFiles,
    DS_DiskIsEmpty,
    DS_NoDiskInDrive,
    DS_DiskIsUnAccessible,
    DS_DiskIsFull,
    DS_DiskIsCorrupted,
    DS_DiskIsUnFormatted,
    DS_DiskIsWriteProtected,
    DS_NetworkUnReachable,
};

class TDisqueInfos {
public:
    // Of the disk that holds the path, whether the path itself exists or not. The message tells what is wrong.
    static EDiskStatus GetStatutDisque(VueChaine AChemin, Chaine* AMessage = nullptr);
    // A full disk is ready: it can be read.
    static bool LeDisqueEstPret(VueChaine AChemin, Chaine* AMessage = nullptr);
};
