/*
 * Puts into words the time and the period that a booking request asks for. A time is a place in
 * the weekly grid, a duration in places and a domain of weeks; the grid settings turn it into a
 * day and two hours. The period comes from a calendar when the request names one, and otherwise
 * from its own weeks.
 */
#include "rules/display/RequetesVisu_DemandeReservation.h"

#include "objects/parameters/ParametresSy_LibelleHeure.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/bookings/TableSy_DemandeReservationHistoriqueCours.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "platform/text/Format.h"
#include "rules/display/RequetesVisu_ParametresTemps.h"

TEXTE_TRADUISIBLE(RequetesVisu_DemandeReservation, HorsGrille, u"Horaire hors grille");
TEXTE_TRADUISIBLE(RequetesVisu_DemandeReservation, NonPlace, u"Non placé");
TEXTE_TRADUISIBLE(RequetesVisu_DemandeReservation, De, u"de");
TEXTE_TRADUISIBLE(RequetesVisu_DemandeReservation, A, u"à");

Chaine TRequetesVisuDemandeReservation::LibelleHoraireDemande(Cardinal ADemande) const {
    TPlaceEtDureeDynArray horaires = TRequetesDemandeReservation(FBase).PlacesEtDureesDeLaDemande(ADemande);
    return horaires.size() == 1 ? LibellePlaceEtDuree(horaires[0]) : Chaine();
}

Chaine TRequetesVisuDemandeReservation::LibellePlaceEtDuree(const TPlaceEtDuree& AHoraire) const {
    TypeGrilleTemps grille = Grille();
    if (!TXiDemandeReservationHistoriqueCours::EstDansLaGrille(AHoraire.Place))
        return RS_HorsGrille;
    // The number of places is one past the last place, as these count from 0, and so marks a
    // request that has no place yet. This must be settled before a day and an hour are worked out
    // from the place.
    if (AHoraire.Place == grille.NbPlacesGrille())
        return RS_NonPlace;

    TypeJourSy jour = grille.JourDeLaPlace(AHoraire.Place);
    Chaine quand =
        AHoraire.Domaine.NombreSemaines() == 1
            ? TMethodesDomaineSy::ToStrDateSy(AHoraire.Domaine, jour, grille.PremiereDate, jour, u"au jjj dd mmm")
            : TJourSy::JourToStr(jour, true);
    const auto& heures = FBase.Parametres<TParametresLibelleHeure>();
    // The remainder is the rank of the place within its day: with 10 places a day, place 23 has
    // rank 3. For a duration of 2 the last place taken is then 3 + 2 - 1 = 4, and the end of that
    // place is the closing hour.
    Integer debut = AHoraire.Place % grille.PlacesParJour;
    return Formater(u"%s %s %s %s %s", quand, RS_De.Texte(), heures.GetHoraire(H_Debut, debut), RS_A.Texte(),
                    heures.GetHoraire(H_Fin, debut + AHoraire.Duree - 1));
}

Chaine TRequetesVisuDemandeReservation::LibellePeriodeDemande(Cardinal ADemande) const {
    const auto& demande = Xi<TXiDemandeReservation>().GetArticleOuErreur(ADemande);
    if (demande.NumeroCalendrier)
        return Xi<TXiCalendrier>().LibelleCalendrierPeriode(demande.NumeroCalendrier, demande.PeriodeCalendrier);
    TypeGrilleTemps grille = Grille();
    // Without a calendar, the dates run from the first working day of the week to the last, not
    // over whole weeks.
    return TMethodesDomaineSy::ToStrDatesSy(demande.DomaineDemande, grille.JoursOuvres.RecupererLePremierJourOuvre(),
                                            grille.PremiereDate, grille.JoursOuvres.RecupererLeDernierJourOuvre(),
                                            u"au dd mmm");
}
