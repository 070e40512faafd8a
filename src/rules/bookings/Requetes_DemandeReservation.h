#pragma once
// What a request for a room asks, what it has been granted, and who may act on it. One that waits is read from its course,
// one that has been answered from the snapshot of that course.
#include "objects/values/Type_RessourceEx.h"
#include "objects/values/bookings/Type_Administre.h"
#include "objects/values/bookings/Type_DemandeReservation.h"
#include "rules/RequetesXi.h"
#include "serialisation/containers/AssociationCardinalDomaine.h"

struct TPlaceEtDuree {
    Integer Place = 0;
    Integer Duree = 0;
    TypeDomaine Domaine;
};
using TPlaceEtDureeDynArray = std::vector<TPlaceEtDuree>;

ENUMERATION(TypeResultatChangementEtatDemande, ece_ErreurAnnulation_SallePresenteReponse,
            ece_ErreurValidation_CoursNonPlacer, ece_ErreurValidation_AucuneSalle)
using TypeResultatChangementEtatDemandes = std::vector<TypeResultatChangementEtatDemande>;

// What keeps somebody from acting on a request.
ENUMERATION(TypeObstacleDemande, odPasDestinataire, odDejaTraitee, odPasDemandeur)
using TypeDiagnosticDemande = Ensemble<TypeObstacleDemande>;

enum TypeRoleDemande : Byte { RoleDemandeur, RoleDestinataire };
enum TypeEtatTraitement : Byte { etAucuneDemande, etEnPartieServie, etServie, etNonExaminee, etNonServie };

class TRequetesDemandeReservation : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    TypeEnsembleCardinal RelationsHistoriqueDeLaDemande(Cardinal ADemande, TypeListeGenreRessource AGenres) const;
    TypeListeRessourceEx RessourcesExHistoriqueDeLaDemande(Cardinal ADemande, TypeListeGenreRessource AGenres) const;
    TypeRessourceExDynArray RessourcesExDeLaDemande(Cardinal ADemande, TypeListeGenreRessource AGenres) const;
    // Those that it names; and those that it has been granted.
    TypeEnsembleCardinal ListeSallesInitiales(Cardinal ADemande) const;
    TypeEnsembleCardinal SallesDeLaDemande(Cardinal ADemande) const;

    // A parent course answers by its children; 0 where they differ. The first three raise.
    TypeEnsembleInteger PlacesDeLaDemande(Cardinal ADemande) const;
    Integer DureeDeLaDemande(Cardinal ADemande) const;
    TPlaceEtDureeDynArray PlacesEtDureesDeLaDemande(Cardinal ADemande) const;
    Cardinal TypologieDeLaDemande(Cardinal ADemande) const;
    Cardinal MatiereDeLaDemande(Cardinal ADemande) const;

    // The weeks that have a room; those that haven't; and those of these that aren't locked. The last two raise.
    TypeDomaine DomaineAttribue(Cardinal ADemande) const;
    TypeDomaine DomaineRestant(Cardinal ADemande) const;
    TypeDomaine DomaineRestantModifiable(TypeDomaine ADomaine, Cardinal ADemande) const;

    // The courses that wait for the room, with the weeks in which they do.
    TypeNumerosEtDomaines DemandesEnAttenteDeLaSalle(Cardinal ASalle, TypeDomaine ADomaine) const;
    TypeNumerosEtDomaines DemandesEnAttenteDeLaSalleEtDuProfesseur(Cardinal ASalle, Cardinal AProfesseur,
                                                                   TypeDomaine ADomaine) const;
    // ARestreindre keeps to the weeks that the course may take. Both raise.
    TypeEnsembleCardinal ListeDemandesDuCours(Cardinal ACours, TypeDomaine ADomaine, bool AAvecPere,
                                              bool ARestreindre) const;
    TypeEnsembleCardinal DemandesDuCoursPourLaSalle(Cardinal ASalle, Cardinal ACours, TypeDomaine ADomaine) const;

    // Empty when the user, given by their copy, may answer. Raises.
    TypeDiagnosticDemande DiagnosticDestinataire(const TypeTableauAdministre& ADestinataires,
                                                 TypeEtatDemandeReservation AEtat, Cardinal AUtilisateur) const;
    // Whether they may act on one of the requests. For the asker, obstacles add up from one request to the next.
    bool DiagnosticDemandes(TypeRoleDemande ARole, const TableauCardinal& ADemandes, Cardinal AProfesseur,
                            Cardinal AUtilisateur, TypeDiagnosticDemande& ADiagnostic) const;
    bool ControlerDemandes(TypeRoleDemande ARole, const TableauCardinal& ADemandes, Cardinal AProfesseur,
                           Cardinal AUtilisateur) const;
    // With AVerifier, those that the connected user may not answer aren't examined. An untouched request after a
    // served one leaves etServie.
    TypeEtatTraitement EtatTraitementDemandes(bool AVerifier, const TableauCardinal& ADemandes) const;
    TypeEtatTraitement EtatTraitementDemandesDeLaRelation(bool AVerifier, Cardinal ARelation) const;
    TypeResultatChangementEtatDemandes ControlerChangementEtatDemandes(const TableauCardinal& ADemandes,
                                                                       TypeEtatDemandeReservation ANouvelEtat,
                                                                       TypeEtatDemandeReservation AEtat) const;

    // Only other programs of the product need what follows.
    TypeEnsembleRessourceEx ListeSallesInitialesEx(Cardinal ADemande) const;

private:
    TableauCardinal RessourcesDeLHistorique(Cardinal ADemande, TypeListeGenreRessource AGenres) const;
    TableauCardinal RelationsAttribuees(Cardinal ADemande) const;
    TableauCardinal DemandesNommantLaSalle(Cardinal ASalle, TypeDomaine ADomaine) const;
    TypeEtatTraitement EtatTraitement(bool AVerifier, Cardinal ADemande) const;
    std::size_t NombreCoursNonPlaces(Cardinal ACours, TypeDomaine ADomaine) const;
};
