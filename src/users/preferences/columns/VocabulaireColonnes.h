#pragma once
// The names under which the columns of each list are stored. All are compared exactly.
#include "users/preferences/columns/Type_Colon.h"

// False for every name of a list that has no vocabulary: those of absences, internships and companies.
bool NomColonneConnu(TypeEnumereListe AListe, VueChaine ANomColonne);

// Whether its cells stay editable for a user who may only consult.
bool ColonneModifiableEnConsultation(VueChaine ANomColonne);

// The dummy columns of the lists that have no helper to tell theirs.
bool NomColonneEstBidon(VueChaine ANomColonne);
