#pragma once
// The program's one table of columns. Each user's stored columns are read into it, over what it holds: it never loses a
// row, and gains only those whose names are known.
#include "serialisation/formatters/Formatter.h"
#include "users/preferences/columns/TableSy_Colonnes.h"

TXiInfosColonne& XiInfosColonne();

// Makes that row the current one.
bool ChercherColonne(TypeEnumereListe AListe, VueChaine ANomColonne);
bool ColonneCouranteEstBidon();

void RenumeroterColonnes(TypeEnumereListe AListe);
void RenumeroterToutesLesColonnes();

// The columns of a stream of preferences. Raises what the formatter raises.
bool LireColonnes(IFormatter& AFormatter);
