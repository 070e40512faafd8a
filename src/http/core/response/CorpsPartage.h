#pragma once
// A body that many answers send: it is never copied, and compressed only for the first client who accepts that.
#include "platform/Types.h"

struct ICompresseurHttp;

class TCorpsPartage {
public:
    explicit TCorpsPartage(Octets AOctets) : FOctets(std::move(AOctets)) {}

    VueOctets Contenu() const { return FOctets; }
    // Good as long as the body.
    VueOctets Compresse(ICompresseurHttp& ACompresseur) const;

private:
    const Octets FOctets;
    mutable std::vector<std::pair<std::string, Octets>> FCompresses;  // by format
};

using CorpsPartage = std::shared_ptr<const TCorpsPartage>;
