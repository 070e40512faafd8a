#pragma once
// A formatter writes values to a stream and reads them back: binary for orders, answers and files, text for journals.
//
// Every operation answers the number of bytes moved. A failure raises, unless the exceptions switch is off: it then
// answers -1.
#include "foundation/Description.h"
#include "foundation/Interface.h"
#include "platform/Encodage.h"
#include "platform/Flux.h"

struct DescriptionClasse;

// The simple values: the name of their operations and their type.
// clang-format off
#define VALEURS_SIMPLES(M)                                                                               \
    M(Bool, Boolean) M(Char, Char)                                                                       \
    M(ShortInt, ShortInt) M(SmallInt, SmallInt) M(LongInt, Integer) M(Int64, Int64)                      \
    M(Byte, Byte) M(Word, Word) M(LongWord, Cardinal)                                                    \
    M(Single, Single) M(Double, Double) M(Extended, Extended) M(TDateTime, TDateTime) M(GUID, TGUID)
// clang-format on

struct IFormatterTypesSimples : virtual IInterface {
    static constexpr TGUID Id = "19CEF9EA-8FAD-4D17-AABF-FB3AC0893777"_guid;

#define DECLARER_VALEUR(Nom, Type)                \
    virtual Integer Write##Nom(Type AValeur) = 0; \
    virtual Integer Read##Nom(Type& AValeur) = 0;
    VALEURS_SIMPLES(DECLARER_VALEUR)
#undef DECLARER_VALEUR
    virtual Integer WriteString(VueChaine AValeur) = 0;
    virtual Integer ReadString(Chaine& AValeur) = 0;
    virtual Integer WriteTClass(const DescriptionClasse* AClasse) = 0;
    virtual Integer ReadTClass(const DescriptionClasse*& AClasse) = 0;

    // Other names of the same operations.
    Integer WriteInteger(Integer AValeur) { return WriteLongInt(AValeur); }
    Integer ReadInteger(Integer& AValeur) { return ReadLongInt(AValeur); }
    Integer WriteCardinal(Cardinal AValeur) { return WriteLongWord(AValeur); }
    Integer ReadCardinal(Cardinal& AValeur) { return ReadLongWord(AValeur); }
    Integer WriteReal(Double AValeur) { return WriteDouble(AValeur); }
    Integer ReadReal(Double& AValeur) { return ReadDouble(AValeur); }

    virtual Integer WriteBuffer(const void* ADonnees, Integer ANombre) = 0;
    virtual Integer ReadBuffer(void* ADonnees, Integer ANombre) = 0;

    // Any value, by the description of its type.
    virtual Integer Write(const void* AValeur, const DescriptionType& AType) = 0;
    virtual Integer Read(void* AValeur, const DescriptionType& AType) = 0;

    // A nested block. Text formatters show its name; -1 when none is open to be closed.
    virtual Integer BeginWriteBlock(VueChaine ANom) = 0;
    virtual Integer BeginReadBlock(VueChaine ANom) = 0;
    virtual Integer EndWriteBlock() = 0;
    virtual Integer EndReadBlock() = 0;

    virtual TFlux& GetStream() = 0;  // the one being written or read, a block's own while one is open
    virtual Encodage GetEncoding() const = 0;
    virtual void SetEncoding(Encodage AEncodage) = 0;
    virtual bool GetAvecExceptions() const = 0;
    virtual void SetAvecExceptions(bool AAvec) = 0;
};

struct TFormatSerialisation;

struct IFormatter : virtual IFormatterTypesSimples {
    static constexpr TGUID Id = "C69B3581-A8CD-40B4-A22A-2E1B4DFB30B3"_guid;

    // What readers of nested objects need to know, such as the base that resolves names.
    virtual Ref<IInterface> GetContexte() const = 0;
    virtual void SetContexte(Ref<IInterface> AContexte) = 0;

    // The object's class name, then the content that the format chooses. Reading makes the object again by that name.
    virtual Integer WriteInterface(const Ref<IInterface>& AObjet, const TFormatSerialisation& AFormat) = 0;
    virtual Integer ReadInterface(Ref<IInterface>& AObjet, const TFormatSerialisation& AFormat) = 0;
};

struct IBinaryFormatter : virtual IFormatter {
    static constexpr TGUID Id = "8108BB82-8C3D-43F2-9B13-B5E18CE1B96A"_guid;

    // A byte count and the whole stream, from its start.
    virtual Integer WriteStream(TFlux& AFlux) = 0;
    virtual Integer ReadStream(TFlux& AFlux) = 0;
};
