/*
 * Writes an end point as its address and then its port, and reads them back in that order,
 * swapping the port's bytes to network order and back.
 */
#include "transport/links/OvIPEndPoint.h"

REALISER_CLASSE(TIPEndPoint)

void TIPEndPoint::Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.WriteCardinal(Adresse.GetAddressBytes());
    AFormatter.WriteWord(HostToNetworkOrder(Port));
}

void TIPEndPoint::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    Cardinal adresse = 0;
    Word port = 0;
    AFormatter.ReadCardinal(adresse);
    AFormatter.ReadWord(port);
    Adresse = TIPAddress(adresse);
    Port = NetworkToHostOrder(port);
}
