#pragma once
// zlib streams (RFC 1950: header, deflated data, Adler-32), at the library's default level.
#include "platform/Erreurs.h"

CLASSE_EXCEPTION(ECompressionError, EStreamError);

Octets CompresserZlib(VueOctets AOctets);

// Raises ECompressionError for a stream that is damaged, cut, or holds more than ATailleMax bytes: a few bytes from a peer
// could otherwise ask for all the memory. What follows the end of the stream is ignored.
Octets DecompresserZlib(VueOctets AOctets, std::size_t ATailleMax);
