#include "objects/tables/establishment/TableSy_GenreEtablissement.h"

CLASSE_TABLE(TXiGenreEtablissement)
