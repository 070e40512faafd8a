#pragma once
// A formatter writes values to a stream and reads them back: binary for orders, answers and files, text for journals.
//
// Every operation answers the number of bytes moved. A failure raises, unless the exceptions switch is off: it then
// answers -1 and leaves the variable as it was.
#include "foundation/objects/Description.h"
#include "foundation/objects/Interface.h"
#include "platform/files/Flux.h"
#include "platform/text/Encodage.h"

struct DescriptionClasse;

// A class as a value: it travels by its name.
template <>
struct Decrit<const DescriptionClasse*> {
    static constexpr DescriptionType Type{.Nom = "TClass", .Sorte = tkClass, .Taille = sizeof(void*)};
};

// The simple values: the name of their operations, their type and their size in binary form.
// clang-format off
#define VALEURS_SIMPLES(M)                                                                              \
    M(Bool, Boolean, 1) M(Char, Char, 2)                                                                \
    M(ShortInt, ShortInt, 1) M(SmallInt, SmallInt, 2) M(LongInt, Integer, 4) M(Int64, Int64, 8)         \
    M(Byte, Byte, 1) M(Word, Word, 2) M(LongWord, Cardinal, 4)                                          \
    M(Single, Single, 4) M(Double, Double, 8) M(Extended, Extended, 10)                                 \
    M(TDateTime, TDateTime, 8) M(GUID, TGUID, 16)
// clang-format on

#define RANG_VALEUR(Nom, Type, Taille) VS_##Nom,
enum ValeurSimple : Byte { VALEURS_SIMPLES(RANG_VALEUR) };
#undef RANG_VALEUR

struct IFormatterTypesSimples : virtual IInterface {
    static constexpr TGUID Id = "19CEF9EA-8FAD-4D17-AABF-FB3AC0893777"_guid;

    // WriteBool (value), ReadBool (variable) and so on.
#define DECLARER_VALEUR(Nom, Type, Taille)                                                      \
    Integer Write##Nom(Type AValeur) {                                                          \
        if (FMemoire && FMemoire->EcrireVite<Taille>(&AValeur))                                 \
            return Taille;                                                                      \
        Type copie = AValeur;                                                                   \
        return WriteValeur(&copie, VS_##Nom);                                                   \
    }                                                                                           \
    Integer Read##Nom(Type& AValeur) {                                                          \
        if (!std::is_same_v<Type, Boolean> && FMemoire && FMemoire->LireVite<Taille>(&AValeur)) \
            return Taille;                                                                      \
        return ReadValeur(&AValeur, VS_##Nom);                                                  \
    }
    VALEURS_SIMPLES(DECLARER_VALEUR)
#undef DECLARER_VALEUR

    // Other names of the same operations.
    Integer WriteInteger(Integer AValeur) { return WriteLongInt(AValeur); }
    Integer ReadInteger(Integer& AValeur) { return ReadLongInt(AValeur); }
    Integer WriteCardinal(Cardinal AValeur) { return WriteLongWord(AValeur); }
    Integer ReadCardinal(Cardinal& AValeur) { return ReadLongWord(AValeur); }
    Integer WriteReal(Double AValeur) { return WriteDouble(AValeur); }
    Integer ReadReal(Double& AValeur) { return ReadDouble(AValeur); }

    virtual Integer WriteString(VueChaine AValeur) = 0;
    virtual Integer ReadString(Chaine& AValeur) = 0;
    virtual Integer WriteTClass(const DescriptionClasse* AClasse) = 0;
    virtual Integer ReadTClass(const DescriptionClasse*& AClasse) = 0;
    virtual Integer WriteBuffer(const void* ADonnees, Integer ANombre) = 0;
    virtual Integer ReadBuffer(void* ADonnees, Integer ANombre) = 0;

    // A value of the kinds tkInteger, tkInt64, tkFloat, tkClass and tkUString, by the description of its type. Binary
    // formatters add enumerations, sets and lists; any other kind raises.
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

protected:
    virtual Integer WriteValeur(const void* AValeur, ValeurSimple ASorte) = 0;
    virtual Integer ReadValeur(void* AValeur, ValeurSimple ASorte) = 0;

    // Where simple values go straight as raw bytes, without a virtual call each; null in formatters of another form.
    TFluxMemoire* FMemoire = nullptr;
};

// Reads the count of a list: 0 for a negative one. Raises EReadError when the rest of the stream is too short for that many
// elements, so that nothing is reserved for a count that can't be true.
Integer LireNombre(IFormatterTypesSimples& AFormatter, Integer AOctetsParElement = 1);

struct TFormatSerialisation;

struct IFormatter : virtual IFormatterTypesSimples {
    static constexpr TGUID Id = "C69B3581-A8CD-40B4-A22A-2E1B4DFB30B3"_guid;

    // What readers of nested objects need to know, such as the base that resolves names.
    virtual Ref<IInterface> GetContexte() const = 0;
    virtual void SetContexte(Ref<IInterface> AContexte) = 0;

    // The object's class name, then the content that the format chooses. Reading makes the object again by that name. An
    // object that isn't IAvecMetaInfoClasse writes nothing.
    virtual Integer WriteInterface(const Ref<IInterface>& AObjet, const TFormatSerialisation& AFormat) = 0;
    virtual Integer ReadInterface(Ref<IInterface>& AObjet, const TFormatSerialisation& AFormat) = 0;
};

struct IBinaryFormatter : virtual IFormatter {
    static constexpr TGUID Id = "8108BB82-8C3D-43F2-9B13-B5E18CE1B96A"_guid;

    // A byte count and the whole stream, from its start. Reading adds the bytes at the other stream's position.
    virtual Integer WriteStream(TFlux& AFlux) = 0;
    virtual Integer ReadStream(TFlux& AFlux) = 0;
};
