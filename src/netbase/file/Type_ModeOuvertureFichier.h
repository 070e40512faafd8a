#pragma once
#include "platform/Types.h"

// What the opener of a base file does, and what it lets other processes do meanwhile.
enum TypeModeOuvertureFichier : Byte {
    GOF_Aucun,                     // as GOF_LectureSeuleExclusive
    GOF_LectureSeule,              // others read and write
    GOF_LectureEcriture,           // others read
    GOF_LectureEcritureExclusive,  // others do nothing
    GOF_LectureSeuleExclusive,     // others read
};
