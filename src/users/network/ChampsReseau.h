#pragma once
// Fields on their way to a formatter, or from it: one list of them serves the writer and the reader.
#include "serialisation/types/AttributsType.h"

class TChampsReseau {
public:
    TChampsReseau(IFormatter& AFormatter, TypeModeSerialisation AMode) : FFormatter(AFormatter), FMode(AMode) {}

    bool EnLecture() const { return FMode == mDeserialise; }

    // A Boolean takes one byte, an enumeration four; one that is read out of its bounds raises.
    template <class... T>
    void operator()(T&... AChamps) {
        (Serialiser(AChamps), ...);
    }

    // Room that the format keeps for later: zeros, ignored when they are read.
    template <class T>
    void Reserver(Integer ANombre) {
        for (Integer i = 0; i < ANombre; ++i) {
            T zero = {};
            Serialiser(zero);
        }
    }

private:
    void Serialiser(Boolean& AChamp) { EnLecture() ? FFormatter.ReadBool(AChamp) : FFormatter.WriteBool(AChamp); }
    template <class T>
    void Serialiser(T& AChamp) {
        EnLecture() ? FFormatter.Read(&AChamp, Decrit<T>::Type) : FFormatter.Write(&AChamp, Decrit<T>::Type);
    }

    IFormatter& FFormatter;
    const TypeModeSerialisation FMode;
};
