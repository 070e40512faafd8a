#include "objects/tables/documents/TableSy_LettreType.h"

TEXTE_TRADUISIBLE(Type_OrigineCreationLettreType, OCLT_Utilisateur, u"Utilisateur");
TEXTE_TRADUISIBLE(Type_OrigineCreationLettreType, OCLT_MotDePasse, u"Mot de passe");
TEXTE_TRADUISIBLE(Type_OrigineCreationLettreType, OCLT_ReleveAbs, u"Relevé d'absences");
TEXTE_TRADUISIBLE(Type_OrigineCreationLettreType, OCLT_Absenteisme, u"Suivi de l'absentéisme");
TEXTE_TRADUISIBLE(Type_OrigineCreationLettreType, OCLT_DemandeJustif, u"Demande de justificatif");
TEXTES_ENUMERATION(TypeOrigineCreationLettreType, RS_OCLT_Utilisateur, RS_OCLT_MotDePasse, RS_OCLT_ReleveAbs,
                   RS_OCLT_ReleveAbs, RS_OCLT_MotDePasse, RS_OCLT_MotDePasse, RS_OCLT_Absenteisme, RS_OCLT_Absenteisme,
                   RS_OCLT_DemandeJustif, RS_OCLT_DemandeJustif)

CLASSE_TABLE(TXiLettreType, TXiLettreTypeCP)
