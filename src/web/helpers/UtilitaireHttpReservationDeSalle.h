#pragma once
// The requests for rooms as the web client lists them, and the page on which one looks for a place.
#include "calculator/Type_Diagnostic.h"
#include "web/functions/ConteneurHttp.h"
#include "web/functions/ParametresHttpRequete.h"

// What a person can act upon; the others are left to those who make the timetable. The web client finds the text of each by
// its rank.
inline constexpr TypeDiagnostics DiagnosticsMontres = DiagnosticsBloquants + DiagnosticsFeries;

class TUtilitaireHttpReservationDeSalle : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    // Those of the request's "Cours" or, with their details, all that the user may see. Raises for a user who is neither a
    // teacher nor of the secretariat.
    void RemplirDemandesDuCours(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) const;
    void RemplirListeDemandes(TNoeudXml AReponse, TypeRessourceInternet AUtilisateur, TypeDomaine ADomaine,
                              Cardinal ACours) const;
    void AjouterDemande(TNoeudXml APere, Cardinal ADemande, bool AAvecDetails) const;

    // The timetable for a course that is being entered and, place by place, what stands in its way. Raises when the course has
    // changed since it was shown.
    void RemplirDiagnostic(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) const;

    // "Labos : Labo 1"
    Chaine NomSalle(Cardinal ARessource) const;

private:
    void RemplirPlaces(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) const;
    TypeEnsembleCardinal DemandesVisibles(TypeRessourceInternet AUtilisateur, TypeDomaine ADomaine,
                                          Cardinal ACours) const;
    void AjouterSalles(TNoeudXml ANoeud, Cardinal ADemande) const;
    void AjouterDetails(TNoeudXml ANoeud, Cardinal ADemande) const;
    void AjouterRessource(TNoeudXml ANoeud, VueChaine ANom, Cardinal ARessource) const;
};
