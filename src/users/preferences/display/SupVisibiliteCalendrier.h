#pragma once
// The calendars that a user sees while he filters the data. The program holds the table of one user, for the time that
// it takes to load his preferences. Calendars are those of the application's planning, given by their numbers.
#include "objects/engine/TableXi.h"

struct TypeVisibiliteCalendrier {
    Cardinal IdentCalendrier = 0;
    bool EstVisible = false;
};
DECRIRE(TypeVisibiliteCalendrier, IdentCalendrier, EstVisible)

struct TXiVisibiliteCalendrier : TXiC<TypeVisibiliteCalendrier> {
    Index ParIdent{*this, {"IdentCalendrier"}, Unique};
};

// An empty table, in place of an earlier one.
void CreerVisibilitesCalendriers();
void LibererVisibilitesCalendriers();
const TXiVisibiliteCalendrier* XiVisibiliteCalendrier();  // null while there is none

// From a stream of preferences, into the table. False, with no row read, when they are of another size.
bool LireVisibilitesCalendriers(IFormatter& AFormatter);

bool ChercherVisibiliteCalendrier(Cardinal AIdentCalendrier, TypeVisibiliteCalendrier& AVisibilite);
// False without a row.
bool CalendrierEstVisible(Cardinal ANumeroCalendrier);
// All are while the current preferences don't filter.
bool CalendrierEstAffichable(Cardinal ANumeroCalendrier);

// Ranks count from 0 among those, by increasing numbers. Both answer 0 when there is none.
Cardinal CalendrierDeRang(Integer ARang);
Integer RangDuCalendrier(Cardinal ANumeroCalendrier);
