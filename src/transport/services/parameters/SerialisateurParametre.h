#pragma once
// The serialisers of single values: raw bytes, texts, interfaces and objects. They travel themselves, by their class
// names, inside the description of a service.
#include "serialisation/formatters/ObjetSerialisable.h"
#include "transport/services/parameters/InfoParametreServiceInvocable.h"

class TSerialisateurParametre : public Implemente<TObjetSerialisable, ISerialisateurParametre, IFSTraceInfoInvocation> {
    CLASSE(TSerialisateurParametre, TObjetSerialisable)
public:
    TInfoParametreServiceInvocable* GetSousParametre(VueChaine) override { return nullptr; }
    std::optional<Int64> OctetsBruts() const override { return {}; }
    void NoterGenres(ValeurParametre, EchangeParametres&) const override {}
    void Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

protected:
    // Whether it writes nothing but raw bytes, as many as a flat value of that type has.
    bool ConvientBrut(const DescriptionType& AType) const;
    // A size, or the length of a fixed array, in a description. A negative one raises EReadError.
    static Integer LireTaille(IFormatter& AFormatter);
};

class TSerialisateurParametreRaw : public TSerialisateurParametre {
    CLASSE(TSerialisateurParametreRaw, TSerialisateurParametre)
public:
    explicit TSerialisateurParametreRaw(Integer ATaille = 0) : FTaille(ATaille) {}

    std::optional<Int64> OctetsBruts() const override { return FTaille; }
    bool Convient(const DescriptionType& AType, const IFormatter&) const override { return ConvientBrut(AType); }
    void Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;
    void Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    Integer FTaille;
};

class TSerialisateurParametreString : public TSerialisateurParametre {
    CLASSE(TSerialisateurParametreString, TSerialisateurParametre)
public:
    bool Convient(const DescriptionType& AType, const IFormatter&) const override { return AType.Sorte == tkUString; }
    void Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;
    void Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;
};

// Another kind of text for the peer; the same here, and on the wire.
class TSerialisateurParametreWideString : public TSerialisateurParametreString {
    CLASSE(TSerialisateurParametreWideString, TSerialisateurParametre)
};

class TSerialisateurParametreObject : public TSerialisateurParametre {
    CLASSE(TSerialisateurParametreObject, TSerialisateurParametre)
public:
    bool Convient(const DescriptionType& AType, const IFormatter&) const override { return AType.Sorte == tkInterface; }
    void Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;
    void Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const override;

protected:
    // An object that isn't accepted is read, and leaves the value as it was.
    virtual bool Accepte(IInterface&) const { return true; }
};

class TSerialisateurParametreInterface : public TSerialisateurParametreObject {
    CLASSE(TSerialisateurParametreInterface, TSerialisateurParametre)
public:
    explicit TSerialisateurParametreInterface(const TGUID& AGuid = {}) : FGuid(AGuid) {}

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;
    void Tracer(IFormatter& AFormatter, const TFormatSerialisation& AFormat) override;

private:
    bool Accepte(IInterface& AObjet) const override { return AObjet.QueryInterface(FGuid); }

    TGUID FGuid;
};
