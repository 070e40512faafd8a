#include "objects/values/documents/Type_CategorieModeleMail.h"

TEXTE_TRADUISIBLE(Type_CategorieModeleMail, CMM_FicheCours, u"Fiche Cours");
TEXTE_TRADUISIBLE(Type_CategorieModeleMail, CMM_DemandeResa, u"Demande Réservation");
TEXTE_TRADUISIBLE(Type_CategorieModeleMail, CMM_Divers, u"Divers");
TEXTE_TRADUISIBLE(Type_CategorieModeleMail, CMM_Annulation, u"Annulation de cours");
TEXTES_ENUMERATION(TypeCategorieModeleMail, RS_CMM_FicheCours, RS_CMM_DemandeResa, RS_CMM_Divers, RS_CMM_Annulation)
