#pragma once
// The base of every object that crosses a stream by itself: the formatter writes its class name, then lets it write its
// content, and the reader makes it again from that name.
//
//     class TArrayOfString : public TObjetSerialisable {
//         CLASSE(TArrayOfString, TObjetSerialisable)
//     public:
//         void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
//         void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
//     …
//     REALISER_CLASSE(TArrayOfString)   // in the .cpp: from then on a stream may name it
#include "foundation/objects/Classe.h"
#include "foundation/objects/ObjetInterfacable.h"
#include "serialisation/formatters/FormatSerialisation.h"

struct IAvecMetaInfoClasse : virtual IInterface {
    static constexpr TGUID Id = "754F21B9-99BF-4CA4-99E3-26A933E11CAA"_guid;

    virtual const DescriptionClasse& GetMetaInfoClasse() const = 0;
};

class TObjetSerialisable : public Implemente<TObjetInterfacable, IFSComplet, IAvecMetaInfoClasse> {
    CLASSE_RACINE(TObjetSerialisable)
public:
    const DescriptionClasse& GetMetaInfoClasse() const override { return Classe(); }

    // Nothing by itself.
    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    // A reserved Boolean in front of some contents: false when written, ignored when read.
    static void SerialiserEnTete(IFormatter& AFormatter);
    static void DeserialiserEnTete(IFormatter& AFormatter);
};
