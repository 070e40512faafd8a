#pragma once
// A serialisation format chooses which part of an object's content is written: everything, the values only, the request or
// the answer of an order. Formats are constants; an object that writes others hands its own format on to them.
#include "serialisation/formatters/Formatter.h"

// An object's whole content.
struct IFSComplet : virtual IInterface {
    static constexpr TGUID Id = "F6766612-2D48-4121-A057-46E58AF0585A"_guid;

    virtual void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
    virtual void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
};

// A value alone, without the name and the marks that go with it.
struct IFSElements : virtual IInterface {
    static constexpr TGUID Id = "AAFF827C-3801-422D-9B48-C8EE525F3E50"_guid;

    virtual void SerialiserValeur(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
    virtual void DeserialiserValeur(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
};

struct IFSModeRequete : virtual IInterface {
    static constexpr TGUID Id = "3F828176-B7DA-4D94-90E9-EB1D10C367B5"_guid;

    virtual void EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
    virtual void LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
};

struct IFSModeReponse : virtual IInterface {
    static constexpr TGUID Id = "6B787D55-DE66-44C9-B1AD-CD53F57D8B4D"_guid;

    virtual void EcrireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
    virtual void LireReponse(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
};

// The description of a remote call, for a trace.
struct IFSTraceInfoInvocation : virtual IInterface {
    static constexpr TGUID Id = "D4A6F564-CD4E-408B-98B6-96CCB6025934"_guid;

    virtual void Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) = 0;
};

struct TFormatSerialisation {
    // Answers false, having done nothing, when the object lacks the interface that it asks for.
    using TypeOperation = bool (*)(IInterface& AObjet, IFormatter& AFormatter, const TFormatSerialisation& AFormat);

    TypeOperation Ecriture;
    TypeOperation Lecture;
    const TFormatSerialisation* Repli = nullptr;  // tried next

    // The object's content, without its class name; nothing when no interface fits.
    void Serialiser(IInterface& AObjet, IFormatter& AFormatter) const;
    void Deserialiser(IInterface& AObjet, IFormatter& AFormatter) const;
};

// A format's operation that calls one of an interface: OperationFormat<IFSComplet, &IFSComplet::Serialiser>.
template <class I, void (I::*Methode)(IFormatter&, const TFormatSerialisation&)>
bool OperationFormat(IInterface& AObjet, IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    I* interface = static_cast<I*>(AObjet.QueryInterface(IdDe<I>()));
    if (interface)
        (interface->*Methode)(AFormatter, AFormat);
    return interface;
}

extern const TFormatSerialisation TFSComplet;
// These fall back to TFSComplet.
extern const TFormatSerialisation TFSElements;
extern const TFormatSerialisation TFSModeRequete;
extern const TFormatSerialisation TFSModeReponse;
extern const TFormatSerialisation TFSTraceInfoInvocation;  // reads nothing
