#include "objects/values/establishment/Type_GenreCalendrier.h"

TEXTES_ENUMERATION(TypeGenreCalendrier, u"gcP1", u"gcP2", u"gcP3", u"gcP4", u"gcP5")
