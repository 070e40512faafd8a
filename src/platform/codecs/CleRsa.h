#pragma once
// A pair of RSA keys of 2048 bits, by OpenSSL, and the bare exponentiation with each: the padding is the caller's. All
// operations raise Exception when the library refuses, as it does for a block that isn't below the modulus.
#include "platform/Types.h"

struct evp_pkey_st;

class TCleRsa {
public:
    using TypeBloc = std::array<Byte, 256>;  // a number, its most significant byte first

    // Takes a few tenths of a second. The public exponent is 65537.
    static TCleRsa Generer();
    // Both keys in clear, as OpenSSL's own tools read them.
    static TCleRsa DepuisPem(VueOctets APem);
    Octets EnPem() const;

    TypeBloc ExposantPrive(const TypeBloc& ABloc) const;
    TypeBloc ExposantPublic(const TypeBloc& ABloc) const;

private:
    explicit TCleRsa(evp_pkey_st* ACle);

    std::shared_ptr<evp_pkey_st> FCle;
};
