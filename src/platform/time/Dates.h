#pragma once
// Calendar arithmetic on date-times, and their texts.
#include "platform/Types.h"

// Whole days since 30 December 1899. Months and days out of their bounds carry over.
TDateTime EncoderDate(int AAnnee, int AMois, int AJour);
TDateTime EncoderHeure(int AHeure, int AMinute, int ASeconde = 0, int AMs = 0);
bool DateValide(int AAnnee, int AMois, int AJour);

// A date-time before 30 December 1899 counts its days backwards and its time of day forwards: -1.25 is the 29th at 6. Counted
// in milliseconds since that day, moments follow each other without that turn, and durations can be added.
Int64 EnMillisecondes(TDateTime ADate);
TDateTime DepuisMillisecondes(Int64 AMs);

// Rounded to the millisecond.
void DecoderDate(TDateTime ADate, int& AAnnee, int& AMois, int& AJour);
void DecoderHeure(TDateTime ADate, int& AHeure, int& AMinute, int& ASeconde, int& AMs);
// 1 for Monday to 7 for Sunday.
int JourDeLaSemaine(TDateTime ADate);

// Fills "d dd ddd dddd m mm mmm mmmm yy yyyy h hh n nn s ss z zzz", names in the user's language; "ddddd" is the short
// date; "m" behind an hour means minutes; texts between quotes, and everything else, stand as they are.
Chaine FormaterDate(VueChaine AModele, TDateTime ADate);

// What the user's language says: names, short or whole, empty for no such month or day (1 for Monday); the model of a
// short date, "dd/mm/yyyy" in French, and what stands between its numbers.
Chaine NomMois(int AMois, bool ALong);
Chaine NomJour(int AJour, bool ALong);
const Chaine& ModeleDateCourte();
Char SeparateurDate();

// A date written in the short form. Without its year it is this year's; a year of two digits is the nearest one, at
// most 50 years ago.
std::optional<TDateTime> LireDate(VueChaine ATexte);
