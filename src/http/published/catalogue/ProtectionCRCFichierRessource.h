#pragma once
// The digest under which a published file is declared: the SHA-256 of its CRC-32 and of a constant, in hexadecimal. It finds
// damage, and changes the file's address with its content. The constant is no secret: tools/embarquer reads the same.
#include "platform/Types.h"

class TProtectionCRCFichierRessource {
public:
    static Chaine CalculerCRC32Protege(Cardinal ACRC32);
    // Raises EConvertError unless the text is 64 digits in upper case.
    static bool ComparerCRC32Protege(VueChaine ACRC32Protege, Cardinal ACRC32);
};
