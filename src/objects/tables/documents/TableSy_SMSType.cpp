#include "objects/tables/documents/TableSy_SMSType.h"

TEXTE_TRADUISIBLE(Type_OrigineCreationSMSType, OCSMST_Utilisateur, u"Utilisateur");
TEXTE_TRADUISIBLE(Type_OrigineCreationSMSType, OCSMST_BonneRentree, u"Bonne rentrée");
TEXTES_ENUMERATION(TypeOrigineCreationSMSType, RS_OCSMST_Utilisateur, RS_OCSMST_BonneRentree)

CLASSE_TABLE(TXiSMSType, TXiSMSTypeCP)
