#pragma once
// The records that all the maker's products share keep the enumerations of each as plain numbers, in fields whose names
// begin with "_".
#include "foundation/objects/Description.h"

// Raises EConvertError for a type that is no enumeration, ERangeError for a value that it doesn't have.
Cardinal EnumereEnCardinal(const DescriptionType& AType, Int64 AValeur);
// The 32 bits that lie there.
Cardinal CardinalDeValeur(const void* AValeur);
