#pragma once
#include "platform/network/AdresseSocket.h"
#include "serialisation/formatters/ObjetSerialisable.h"

// An address and a port that cross a stream, both in the network's order of bytes.
class TIPEndPoint : public TObjetSerialisable, public AdresseSocket {
    CLASSE(TIPEndPoint, TObjetSerialisable)
public:
    explicit TIPEndPoint(const TIPAddress& AAdresse = {}, Word APort = 0) : AdresseSocket{AAdresse, APort} {}

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
};
