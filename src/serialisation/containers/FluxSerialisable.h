#pragma once
// A block of bytes that crosses the network as an object, with the position in it: a file, a picture, a document.
#include "platform/files/Flux.h"
#include "serialisation/formatters/ObjetSerialisable.h"

class TFluxSerialisable : public TObjetSerialisable, public TFluxMemoire {
    CLASSE(TFluxSerialisable, TObjetSerialisable)
public:
    // The formatter has to be a binary one.
    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
};
