/*
 * Holds what the booking tables share to convert requests from before 9.0.0. Snapshots and their
 * resources are created through the booking service, and a failure there is logged so that the
 * reading of the base goes on. The number 0 stands for a missing snapshot and links the two steps:
 * the first returns it on failure, the second then does nothing. The rest builds the question
 * about lost requests, fits a snapshot to a new time grid and drops relations without a request.
 */
#include "netbase/tables/bookings/SupConvertionDemandeReservationAvant900.h"

#include "interfaces/bookings/ServiceSy_DemandeReservation.h"
#include "netbase/engine/ErreursNetBase.h"
#include "transport/services/ProxyServiceInvocable.h"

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

TEXTE_TRADUISIBLE(SupConvertionDemandeReservationAvant900, DemandeNonConvertie,
                  u"Conversion incomplète de la demande de réservation IDENT = %d");

// An empty text means that nothing was lost. Otherwise the text has a heading, one line for each
// kind of loss that occurred, the advice and the final question.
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

Cardinal CreerHistoriqueAvant900(const TBaseXi& ABase, Cardinal AIdentDemande,
                                 const TypeDemandeReservationHistoriqueCours& ACours) {
    // Stays 0 if the service raises, and the request is then kept without a snapshot.
    Cardinal numero = 0;
    EssayerOuJournaliser(RS_DemandeNonConvertie.Formater(AIdentDemande), [&] {
        // The subject goes before the typology here, the reverse of their order in the record.
        // Both are plain numbers, so an exchange would compile without notice.
        GetService<IServiceDemandeReservation>(ABase.Proxies())
            ->CreerHistoriqueCours(ACours.DureeDemande, ACours.NumeroMatiere, ACours.NumeroTypologie, ACours.Place,
                                   numero);
    });
    return numero;
}

void AjouterAHistoriqueAvant900(const TBaseXi& ABase, const TypeDemandeReservation& ADemande, Cardinal ARessource,
                                const TypeDomaine& ADomaine) {
    // Without a snapshot there is nothing to attach the resource to. This covers pending requests
    // as well as those whose snapshot couldn't be created.
    if (!ADemande.HistoriqueCours || !ARessource)
        return;
    EssayerOuJournaliser(RS_DemandeNonConvertie.Formater(ADemande.Ident), [&] {
        Cardinal numero = 0;
        GetService<IServiceDemandeReservation>(ABase.Proxies())
            ->CreerRelationReservationHistoriqueCoursRessource(ADemande.HistoriqueCours, ARessource, ADomaine, numero);
    });
}

void ConvertirHistorique(TypeDemandeReservationHistoriqueCours& ACours, const TConversionGrille& AGrille) {
    constexpr Integer horsGrille = TXiDemandeReservationHistoriqueCours::PlaceHorsGrille;
    // The duration comes first because the place is converted with the new duration. A result of 0
    // places is raised to 1, so a snapshot never has an empty duration.
    ACours.DureeDemande = std::max(1, AGrille.EnPlaces(ACours.DureeDemande));  // it may be longer than a day
    // A place that is already off the grid is left alone, and one that has no equivalent on the
    // new grid is put off the grid.
    if (ACours.Place != horsGrille && !AGrille.ConvertirPlace(ACours.Place, ACours.DureeDemande, ACours.Place))
        ACours.Place = horsGrille;
}

void AbandonnerSansDemande(const TBaseXi& ABase, LectureArticle& ALecture) {
    // Reads the identifier straight from the file record, because the callers run this before the
    // fields are filled.
    if (!ABase.Xi<TXiDemandeReservation>().NumeroDIdent(ALecture.Valeur<Cardinal>("NumeroDemandeReservation")))
        ALecture.Abandonner(RS_RelationSansDemande);
}
