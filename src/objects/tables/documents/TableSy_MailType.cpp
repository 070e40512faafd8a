#include "objects/tables/documents/TableSy_MailType.h"

TEXTE_TRADUISIBLE(Type_OrigineCreationMailType, OCMT_Utilisateur, u"Utilisateur");
TEXTES_ENUMERATION(TypeOrigineCreationMailType, RS_OCMT_Utilisateur)

CLASSE_TABLE(TXiMailType, TXiMailTypeCP)
