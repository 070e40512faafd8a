#pragma once
// The texts of weightings, for timetables and calendar files.
#include "objects/values/courses/Type_FormatPonderationStr.h"

// Of the program's planning. Empty when there is no such weighting and, with the flag, for the one that courses start with.
Chaine TextePonderation(Cardinal APonderation, TypeFormatPonderationStr AFormat, bool ASansValeurParDefaut = false);
// Empty where it would have to divide by 0.
Chaine TexteValeurPonderation(Integer ANumerateur, Integer ADenominateur, TypeFormatPonderationStr AFormat);
