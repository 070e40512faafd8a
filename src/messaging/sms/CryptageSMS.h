#pragma once
// Scrambles what travels between this program and the SMS gateway: a marker, then each byte under a key that follows the
// scrambled bytes. It keeps the traffic from being plain XML, and protects nothing.
#include "platform/Erreurs.h"

CLASSE_EXCEPTION(EMauvaisFormat, Exception);

// The gateway has the same four values.
struct TypeBrouillageSMS {
    std::array<Byte, 4> Marqueur;
    Word PremiereCle, Multiplicateur, Increment;

    // From their 20 hexadecimal digits, in this order. Nothing when there are others.
    static std::optional<TypeBrouillageSMS> Lire(VueChaine AHexa);
};

Octets BrouillerFluxSMS(const TypeBrouillageSMS& ABrouillage, VueOctets AClair);
// Raises EMauvaisFormat when the marker isn't there.
Octets DebrouillerFluxSMS(const TypeBrouillageSMS& ABrouillage, VueOctets ABrouille);
