/*
 * Hashes one number under a 128-bit key: number and length fit a single block, so two rounds take
 * it in and four finish, without a loop over blocks.
 */
#include "platform/codecs/SipHash.h"

#include <bit>

UInt64 CalculerSipHash(const CleSipHash& ACle, Cardinal ANumero) {
    UInt64 v0 = ACle[0] ^ 0x736F6D6570736575, v1 = ACle[1] ^ 0x646F72616E646F6D;
    UInt64 v2 = ACle[0] ^ 0x6C7967656E657261, v3 = ACle[1] ^ 0x7465646279746573;
    auto tourner = [&](int ATours) {
        while (ATours--) {
            v0 += v1, v2 += v3;
            v1 = std::rotl(v1, 13) ^ v0, v3 = std::rotl(v3, 16) ^ v2;
            v0 = std::rotl(v0, 32);
            v2 += v1, v0 += v3;
            v1 = std::rotl(v1, 17) ^ v2, v3 = std::rotl(v3, 21) ^ v0;
            v2 = std::rotl(v2, 32);
        }
    };
    const UInt64 bloc = UInt64(sizeof ANumero) << 56 | ANumero;  // the last byte of the last block is the length
    v3 ^= bloc;
    tourner(2);
    v0 ^= bloc;
    // Sets the finishing rounds apart from those that take in data.
    v2 ^= 0xFF;
    tourner(4);
    return v0 ^ v1 ^ v2 ^ v3;
}
