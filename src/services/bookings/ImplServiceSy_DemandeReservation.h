#pragma once
// The requests for rooms. How one is made, who is asked and how it is answered stand in a file each.
#include "interfaces/bookings/ServiceSy_DemandeReservation.h"
#include "objects/tables/bookings/TableSy_DemandeReservation.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationDestinataire.h"
#include "objects/tables/bookings/TableSy_RelationDemandeReservationRelationCours.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "rules/bookings/Requetes_DemandeReservation.h"
#include "services/engine/ServiceSy.h"

struct TServiceDemandeReservation : ServiceSy<IServiceDemandeReservation, TXiDemandeReservation> {
    using ServiceSy::ServiceSy;

    METHODES_PROPRES_IServiceDemandeReservation(METHODE_REALISEE)

        private : using Destinataires = TXiRelationDemandeReservationDestinataire;
    using Liens = TXiRelationDemandeReservationRelationCours;

    // Raises a TResultatBaseAnnulationTraitementAvecErreur.
    static void Exiger(bool ACondition) {
        if (!ACondition)
            Refuser<TResultatBaseAnnulationTraitementAvecErreur>();
    }
    void ExigerEnAttente(Cardinal ADemande) const {
        Exiger(Xi().GetArticleOuErreur(ADemande).EtatDemande == tdrDemandeAttente);
    }
    void ExigerRole(TypeRoleDemande ARole, Cardinal ADemande, Cardinal AProfesseur = 0) const {
        Exiger(Requetes().ControlerDemandes(ARole, {ADemande}, AProfesseur, UtilisateurConnecte()));
    }
    Cardinal UtilisateurConnecte() const { return Base().Xi<TXiCopieUtilisateur>().CopieUtilisateurConnecte(); }
    TRequetesDemandeReservation Requetes() const { return TRequetesDemandeReservation(Base()); }

    struct TypeDetailsDemande {
        TypeEnsembleCardinal SallesEnConflit;
        TypeEnsembleCardinal SousFamilles;
    };
    // Raises when the asker may not ask that.
    TypeDemandeReservation Nouvelle(TypeDemandeReservation ADemande) const;
    Cardinal CreerDemande(TypeDemandeReservation ADemande, Cardinal ASalle, const TypeDetailsDemande& ADetails);
    struct TypeCoursDemande {
        Integer Duree;
        Integer Place;
        Cardinal NumeroMatiere;
        TColor CouleurMatiere;
        Cardinal NumeroTypologie;
        TableauCardinal Ressources;
    };
    void AjouterLesComposantes(TableauCardinal& ARessources) const;
    Cardinal CreerCours(const TypeDemandeReservation& ADemande, const TypeCoursDemande& ACours);
    Cardinal Placer(Cardinal ACours, Integer APlace, TypeDomaine ADomaine);
    Cardinal MatiereDesReservations(TColor ACouleur);

    TypeTableauAdministre DestinatairesParDefaut(Cardinal ASalle) const;
    // Users come before their groups, which take their place.
    void AjouterDestinataires(Cardinal ADemande, const TypeTableauAdministre& ADestinataires);
    void AjouterDestinataire(Cardinal ADemande, TypeAdministre ADestinataire);
    void EnleverDestinataire(Cardinal ADemande, TypeAdministre ADestinataire);
    // By somebody who is one of them, which the request remembers. Its course is protected as they change.
    void ModifierDestinataires(Cardinal ADemande, const std::function<void()>& AChanger);
    void SuivreLesProtections(Cardinal ADemande, const TypeTableauAdministre& AAvant);

    struct TypeReponse {
        TypeEtatDemandeReservation Etat;
        Cardinal Professeur;
        bool AvecSuppressionDuCours;
        bool Forcer;
    };
    // False when the course was to be deleted too, and couldn't be.
    bool Repondre(Cardinal ADemande, const TypeReponse& AReponse);
    bool CoursNeSertPlus(Cardinal ACours) const;
    bool SupprimerCours(Cardinal ACours);
    Cardinal Historiser(Cardinal ADemande, TypeEtatDemandeReservation AEtat);

    void AjouterSalles(Cardinal ADemande, const TableauCardinal& ASalles, TypeDomaine ADomaine, bool APartielle);
    void AjouterSallesAuCours(Cardinal ADemande, Cardinal ACours, const TableauCardinal& ASalles, TypeDomaine ADomaine,
                              bool APartielle);
    void Supprimer(Cardinal ADemande, bool AForcer);
};
