#pragma once
// The description of a method's parameters, as peers exchange it: for each one a name, a mode and a serialiser. The fields
// of a record and the elements of an array are described the same way, below their serialiser.
#include <map>

#include "serialisation/formatters/FormatSerialisation.h"
#include "transport/services/parameters/ValeurParametre.h"

struct TInfoParametreServiceInvocable;

// What serialisers share while they write or read one request or one answer.
struct EchangeParametres {
    IFormatter& Formatter;
    // Objects go without their class name, and are read into those that are there.
    bool EnPlace = false;
    // The first byte of each value that may be the genre of an article number, by its full name.
    std::map<VueChaine, Byte> Genres = {};
};

// How one value is written. It doesn't know the value's C++ type, and walks the description that comes with it.
struct ISerialisateurParametre : virtual IFSTraceInfoInvocation {
    static constexpr TGUID Id = "BAC53061-D6D5-4963-857D-48129418906F"_guid;

    // A field, or the elements, by a dotted name; null when there is none.
    virtual TInfoParametreServiceInvocable* GetSousParametre(VueChaine ANom) = 0;
    // How many bytes it writes when it writes nothing but raw ones.
    virtual std::optional<Int64> OctetsBruts() const = 0;

    // Whether it can carry values of that type: the operations below take no others. The formatter's context gives the
    // tables.
    virtual bool Convient(const DescriptionType& AType, const IFormatter& AFormatter) const = 0;
    virtual void NoterGenres(ValeurParametre AValeur, EchangeParametres& AEchange) const = 0;
    virtual void Ecrire(ValeurParametre AValeur, EchangeParametres& AEchange) const = 0;
    virtual void Lire(ValeurParametre AValeur, EchangeParametres& AEchange) const = 0;
};

constexpr VueChaine NomElements = u"Elements";

struct TInfoParametreServiceInvocable {
    Chaine Nom;
    Chaine NomComplet;                           // "ACours.Relations.Elements"
    Integer Offset = 0;                          // in the memory of the peer: it travels, and means nothing here
    Byte Flags = 0;                              // the mode
    Ref<ISerialisateurParametre> Serialisateur;  // empty for a type that can't travel

    bool EstEntree() const { return Flags & ModeEntree; }
    bool EstSortie() const { return Flags & ModeSortie; }
    bool EstEntreeSortie() const { return Flags == ModeEntreeSortie; }

    // As the serialiser's, which may be missing.
    TInfoParametreServiceInvocable* GetSousParametre(VueChaine ANom);
    std::optional<Int64> OctetsBruts() const;
    bool Convient(const DescriptionType& AType, const IFormatter& AFormatter) const;
    void NoterGenres(ValeurParametre AValeur, EchangeParametres& AEchange) const;

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) const;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat);
    void Tracer(IFormatter& AFormatter) const;
};

struct TListeInfoParametresServiceInvocable {
    std::vector<TInfoParametreServiceInvocable> Infos;

    // "ACours", "ACours.Duree", "ATableau.Elements", ignoring case; null when there is none.
    TInfoParametreServiceInvocable* GetParametre(VueChaine ANom);

    void Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) const;
    void Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat);
    void Tracer(IFormatter& AFormatter) const;
};

// Reads a count that the peer has lowered by AManque. Raises EReadError when it is negative, or when the rest of the
// stream is too short for that many elements.
Integer LireNombreExact(IFormatter& AFormatter, Integer AOctetsParElement = 1, Integer AManque = 0);
