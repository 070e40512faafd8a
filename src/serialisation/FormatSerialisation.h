#pragma once
// A serialisation format chooses which part of an object's content is written: everything, the values only, the request or
// the answer of an order. It is passed around as a constant and handed on to nested objects.
#include "serialisation/Formatter.h"

// An object's whole content.
struct IFSComplet : virtual IInterface {
    static constexpr TGUID Id = "F6766612-2D48-4121-A057-46E58AF0585A"_guid;

    virtual void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
    virtual void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
};
