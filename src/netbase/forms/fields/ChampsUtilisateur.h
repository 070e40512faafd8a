#pragma once
// The kinds of fields that name a user or a group of users, by the planning's own copy. Bases older than 8.0.0 have no
// copies: they hold the login or the group's name, and reading makes the copy that is missing.
#include "netbase/forms/fields/ChampNet.h"

// Of a TypeAdministre: its genre in one byte, then the ident of the copy.
TChampsNet ChampAdministre(const CibleChamp& ACible);
// Its genre, then 36 bytes that hold a name or a login.
TChampsNet ChampAdministreAnsi(const CibleChamp& ACible);
// The number of a user's copy, from 36 bytes.
TChampsNet ChampAncienLogin(const CibleChamp& ACible);

// The ident that the first of them holds.
Cardinal IdentAdministre(const ValeurNet& AValeur);
