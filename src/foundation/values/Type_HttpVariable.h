#pragma once
// The kinds of typed values that the web client exchanges and the web settings keep.
#include "foundation/objects/Description.h"

// Stored and sent as their ranks.
ENUMERATION(TypeHttpVariable, TypeHttpCategorie, TypeHttpCardinal, TypeHttpBoolean, TypeHttpString, TypeHttpColor,
            TypeHttpAlignment, TypeHttpFontStyles, TypeHttpDateTime, TypeHttpDomaine, TypeHttpTraduction, TypeHttpNote,
            TypeHttpEnsembleCardinal, TypeHttpLongNote, TypeHttpDouble, TypeHttpArrondi, TypeHttpEnsemble, TypeHttpIP,
            TypeHttpUrl, TypeHttpSetOf, TypeHttpDoubleNote, TypeHttpInteger, TypeHttpHtml)
