#pragma once
// Flat values: those that travel as their own bytes. They are the numbers, enumerations and sets, the records that keep
// their fields to themselves, and records and arrays of all these that have no padding.
#include "serialisation/formatters/Formatter.h"
#include "transport/services/parameters/ValeurParametre.h"

// The bytes that a value of the type takes in a call; none when it isn't flat.
std::optional<Int64> TailleBrute(const DescriptionType& AType);

void EcrireBrut(ValeurParametre AValeur, IFormatter& AFormatter);
// Any byte but 0 is a true Boolean; a value beyond its enumeration raises ERangeError.
void LireBrut(ValeurParametre AValeur, IFormatter& AFormatter);
