#include "objects/values/documents/Type_CategorieMessage.h"

TEXTE_TRADUISIBLE(Type_CategorieMessage, CM_MotDePasse, u"Mot de passe");
TEXTE_TRADUISIBLE(Type_CategorieMessage, CM_Divers, u"Divers");
TEXTE_TRADUISIBLE(Type_CategorieMessage, CM_Absence, u"Absence");
TEXTE_TRADUISIBLE(Type_CategorieMessage, CM_Stage, u"Stage");
TEXTE_TRADUISIBLE(Type_CategorieMessage, CM_Absenteisme, u"Absentéisme");
TEXTES_ENUMERATION(TypeCategorieMessage, RS_CM_MotDePasse, RS_CM_Divers, RS_CM_Absence, RS_CM_Stage, RS_CM_Absenteisme)
