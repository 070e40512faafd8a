#include "objects/values/documents/Type_GenreIndividuMessage.h"

TEXTE_TRADUISIBLE(Type_GenreIndividuMessage, GIM_Enseignant, u"Enseignant");
TEXTE_TRADUISIBLE(Type_GenreIndividuMessage, GIM_Etudiant, u"Etudiant");
TEXTE_TRADUISIBLE(Type_GenreIndividuMessage, GIM_Parent, u"Parent");
TEXTE_TRADUISIBLE(Type_GenreIndividuMessage, GIM_Personnel, u"Personnel");
TEXTE_TRADUISIBLE(Type_GenreIndividuMessage, GIM_ResponsableEntreprise, u"Responsable d'entreprise");
TEXTE_TRADUISIBLE(Type_GenreIndividuMessage, GIM_MaitreDeStage, u"Maître de stage");
TEXTES_ENUMERATION(TypeGenreIndividuMessage, RS_GIM_Enseignant, RS_GIM_Etudiant, RS_GIM_Parent, RS_GIM_Personnel,
                   RS_GIM_ResponsableEntreprise, RS_GIM_MaitreDeStage)
