#pragma once
// The functions that order values of the simple types, for types that bring none of their own: -1, 0 or 1. Indexes call
// them for every article.
#include "serialisation/types/AttributsType.h"

struct TBaseComparer {
#define DECLARER_COMPARATEUR(Nom) static Integer Comparer##Nom(const void* AGauche, const void* ADroite);
    DECLARER_COMPARATEUR(ShortInt)
    DECLARER_COMPARATEUR(Byte)  // also Booleans, enumerations and sets of one byte
    DECLARER_COMPARATEUR(SmallInt)
    DECLARER_COMPARATEUR(Word)  // also characters
    DECLARER_COMPARATEUR(Integer)
    DECLARER_COMPARATEUR(Cardinal)
    DECLARER_COMPARATEUR(Int64)
    DECLARER_COMPARATEUR(UInt64)
    DECLARER_COMPARATEUR(Double)  // also date-times; what is no number comes first, as in the next three
    DECLARER_COMPARATEUR(Real)    // a Double; nearly equal values are equal, as in the next two
    DECLARER_COMPARATEUR(Single)
    DECLARER_COMPARATEUR(Extended)
    DECLARER_COMPARATEUR(Mois)     // date-times by their month
    DECLARER_COMPARATEUR(String)   // as the locale has it
    DECLARER_COMPARATEUR(Texte)    // the same, ignoring case, as indexes need it (ComparerCles)
    DECLARER_COMPARATEUR(TObject)  // references, by address
    DECLARER_COMPARATEUR(TGUID)
#undef DECLARER_COMPARATEUR
};
