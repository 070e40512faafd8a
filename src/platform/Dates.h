#pragma once
// Calendar arithmetic on date-times, and their texts.
#include "platform/Types.h"

// Whole days since 30 December 1899. Months and days out of their bounds carry over.
TDateTime EncoderDate(int AAnnee, int AMois, int AJour);
TDateTime EncoderHeure(int AHeure, int AMinute, int ASeconde = 0, int AMs = 0);
bool DateValide(int AAnnee, int AMois, int AJour);

// Rounded to the millisecond.
void DecoderDate(TDateTime ADate, int& AAnnee, int& AMois, int& AJour);
void DecoderHeure(TDateTime ADate, int& AHeure, int& AMinute, int& ASeconde, int& AMs);
// 1 for Monday to 7 for Sunday.
int JourDeLaSemaine(TDateTime ADate);

// Fills "d dd ddd dddd m mm mmm mmmm yy yyyy h hh n nn s ss z zzz", names in the user's language; "m" behind an hour means
// minutes; texts between quotes, and everything else, stand as they are.
Chaine FormaterDate(VueChaine AModele, TDateTime ADate);
