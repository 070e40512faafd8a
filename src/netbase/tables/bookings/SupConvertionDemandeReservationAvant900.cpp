#include "netbase/tables/bookings/SupConvertionDemandeReservationAvant900.h"

#include "objects/tables/bookings/TableSy_DemandeReservation.h"

TEXTE_TRADUISIBLE(
    SupConvertionDemandeReservationAvant900, DemandesPerdues,
    u"Le module des demandes de reservation de salle a été modifié, certaines demandes ne seront pas récupérées:");
TEXTE_TRADUISIBLE(SupConvertionDemandeReservationAvant900, PerduesSansCours, u"- \"en attente\" sans cours");
TEXTE_TRADUISIBLE(SupConvertionDemandeReservationAvant900, PerduesPlusieursSalles,
                  u"- \"en attente\" avec plusieurs salles demandées");
TEXTE_TRADUISIBLE(
    SupConvertionDemandeReservationAvant900, ConseilDemandes,
    u"Nous vous conseillons de les traiter avec la version 2010 avant d'ouvrir la base avec la version 2011.");
TEXTE_TRADUISIBLE(SupConvertionDemandeReservationAvant900, QuestionDemandes,
                  u"Confirmez-vous l'ouverture de la base en supprimant les demandes concernées ?");

Chaine TConvertionDemandeReservationAvant900::GetString() const {
    if (FRaisons.EstVide())
        return {};
    Chaine texte = RS_DemandesPerdues.Texte() + u"\r\n";
    if (FRaisons.Contient(calDemandeAvecPasDeCoursAssocieAvant900))
        texte += RS_PerduesSansCours.Texte() + u"\r\n";
    if (FRaisons.Contient(calDemandeAvecPlusieurSalleAvant900))
        texte += RS_PerduesPlusieursSalles.Texte() + u"\r\n";
    return texte + RS_ConseilDemandes.Texte() + u"\r\n\r\n" + RS_QuestionDemandes.Texte();
}

void AbandonnerSansDemande(const TBaseXi& ABase, LectureArticle& ALecture) {
    if (!ABase.Xi<TXiDemandeReservation>().NumeroDIdent(ALecture.Valeur<Cardinal>("NumeroDemandeReservation")))
        ALecture.Abandonner(RS_RelationSansDemande);
}
