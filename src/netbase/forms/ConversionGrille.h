#pragma once
// A base may be opened with another time grid than the one it was stored with. Its parameter blocks are then read
// first, and replaced by the new grid; the places and durations of its articles follow while they are read.
#include "foundation/containers/EnsembleTrie.h"
#include "foundation/objects/DictionnaireExtensions.h"
#include "objects/values/GrilleTemps.h"

class TBaseXi;
class TParametresTemps;

// The grid that the base was stored with: whoever reads its parameters sets it, before installing the new one.
TypeGrilleTemps& GrilleSource();

// The rules that move places from the source grid into another, which stand in a later layer. Both answer false for
// what has no place there.
struct IConversionPlaces : virtual IInterface {
    static constexpr TGUID Id = "6B1F0D3A-52C8-4E7B-9A14-D83C7E205F69"_guid;

    virtual bool ConvertirPlace(Integer APlace, Integer ADuree, Integer& AResultat, const TParametresTemps& ACible) = 0;
    virtual bool ConvertirIntervallePlaces(Integer& ADebut, Integer& AFin, const TParametresTemps& ACible) = 0;
};
ACCESSEUR_EXTENSION(ConversionPlaces)

// Both grids, as a table's conversion needs them.
class TConversionGrille {
public:
    // Raises EZeroDivide when one of them has no places.
    explicit TConversionGrille(const TBaseXi& ABase);

    // A duration or a place of the day, rounded towards 0.
    Integer EnPlaces(Integer APlacesSource) const;
    // How long a course lasts: one place at least, and a day at most.
    Integer EnDuree(Integer APlacesSource) const;
    // These raise EAccessViolation when no IConversionPlaces is published.
    bool ConvertirPlace(Integer APlace, Integer ADuree, Integer& AResultat) const;
    bool ConvertirIntervallePlaces(Integer& ADebut, Integer& AFin) const;
    // Places of the week: each becomes all those that it reaches into.
    TypeEnsembleInteger ConvertirPlaces(const TypeEnsembleInteger& APlaces) const;

    const TParametresTemps& Temps;
    const TypeGrilleTemps Source;
    const TypeGrilleTemps Cible;
};
