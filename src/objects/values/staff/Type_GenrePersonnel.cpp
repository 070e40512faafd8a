#include "objects/values/staff/Type_GenrePersonnel.h"

TEXTE_TRADUISIBLE(Type_GenrePersonnel, GP_Appariteur, u"Appariteur");
TEXTE_TRADUISIBLE(Type_GenrePersonnel, GP_CopieUtilisateur, u"Utilisateur");
TEXTES_ENUMERATION(TypeGenrePersonnel, RS_GP_Appariteur, RS_GP_CopieUtilisateur)

TEXTE_TRADUISIBLE(Type_GenrePersonnel, EDI_Secretariat, u"Secrétariat");
TEXTE_TRADUISIBLE(Type_GenrePersonnel, EDI_Appariteur, u"Appariteur");
TEXTES_ENUMERATION(TypeEspaceDirevIri, u"", RS_EDI_Secretariat, RS_EDI_Appariteur)
