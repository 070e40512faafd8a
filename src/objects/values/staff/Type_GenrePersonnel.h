#pragma once
// What a member of the staff is, and the web space that they use.
#include "serialisation/types/TextesEnumeration.h"

ENUMERATION_AVEC_TEXTES(TypeGenrePersonnel, GP_Appariteur, GP_CopieUtilisateur)
ENUMERATION_AVEC_TEXTES(TypeEspaceDirevIri, EDI_Aucun, EDI_Secretariat, EDI_Appariteur)
