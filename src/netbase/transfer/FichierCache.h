#pragma once
// The form of a cache file: a base file, compressed, then encrypted by AES-128 in CBC mode under a key of its own, which
// stands in front, wrapped by RSA.
//
//     256 bytes   (00 02, filler without zeros, 00, key, vector, MD5 of both) to the power of the private exponent
//     4 bytes     the length of what follows
//     …           the encrypted zlib stream
#include "platform/codecs/CleRsa.h"

Octets ChiffrerCache(VueOctets ABase, const TCleRsa& ACle);
// Raises for a file that is cut, changed, or of another pair of keys.
Octets DechiffrerCache(VueOctets AFichier, const TCleRsa& ACle);
