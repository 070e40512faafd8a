#include "objects/values/documents/Type_OptionVisibiliteMessage.h"

TEXTE_TRADUISIBLE(Type_OptionVisibiliteMessage, OVM_Etudiants, u"Etudiants");
TEXTES_ENUMERATION(TypeOptionVisibiliteMessage, RS_OVM_Etudiants)
