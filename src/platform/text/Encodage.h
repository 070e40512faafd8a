#pragma once
// Texts as bytes, in the encodings of files and streams.
#include "platform/Types.h"

enum class Encodage : Byte { Utf8, Ansi, Ascii, Utf16, Utf16GrosBoutiste };

// These never fail: what an encoding can't hold is replaced (platform/text/Texte.h).
Octets Encoder(VueChaine ATexte, Encodage AEncodage);
Chaine Decoder(VueOctets AOctets, Encodage AEncodage);
// The text as it comes back from that encoding; its length never changes.
Chaine ConvertirParEncodage(VueChaine ATexte, Encodage AEncodage);

// The bytes by which a file tells its encoding; empty for ANSI and ASCII.
VueOctets MarqueEncodage(Encodage AEncodage);
// What the first bytes tell, or the default; answers the length of the mark.
std::size_t DetecterEncodage(VueOctets AOctets, Encodage& AEncodage, Encodage AParDefaut);
