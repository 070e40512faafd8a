#pragma once
// The requests by which teachers and users ask for a room. While one waits it names its course; once it is answered, a
// snapshot of what that course was.
#include "objects/engine/TableXi.h"
#include "objects/values/bookings/Type_DemandeReservation.h"
#include "objects/values/establishment/Type_GenreCalendrier.h"
#include "serialisation/values/Domaine.h"

struct TypeDemandeReservation {
    Cardinal Ident = 0;
    TypeDemandeurDemandeReservation GenreDemandeur = {};
    Cardinal NumeroDemandeur = 0;
    TypeDomaine DomaineDemande;
    Cardinal Effectif = 0;  // that the room must hold
    Cardinal NumeroSite = 0;
    Cardinal NumeroCalendrier = 0;
    TypeGenreCalendrier PeriodeCalendrier = {};
    TypeEtatLorsDemande EtatLorsDemande = {};
    TDateTime DateDemande;
    TypeEtatDemandeReservation EtatDemande = {};
    TDateTime DateReponse;
    Cardinal TraiteePar = 0;
    Cardinal NumeroCours = 0;
    Chaine CommentaireDemandeur;
    Chaine MotifTransfert;
    Cardinal TransfererPar = 0;
    Cardinal HistoriqueCours = 0;
};
DECRIRE(TypeDemandeReservation, Ident, GenreDemandeur, NumeroDemandeur, DomaineDemande, Effectif, NumeroSite,
        NumeroCalendrier, PeriodeCalendrier, EtatLorsDemande, DateDemande, EtatDemande, DateReponse, TraiteePar,
        NumeroCours, CommentaireDemandeur, MotifTransfert, TransfererPar, HistoriqueCours)

struct TXiCalendrier;
struct TXiCopieUtilisateur;
struct TXiCours;
struct TXiDemandeReservationHistoriqueCours;
struct TXiSite;

struct TXiDemandeReservation : TXiClientServeur<TypeDemandeReservation> {
    Index ParGenreEtDemandeur{*this, {"GenreDemandeur", "NumeroDemandeur"}};
    Index ParCours{*this, {"NumeroCours"}};
    Index ParHistorique{*this, {"HistoriqueCours"}};
    Index ParCalendrier{*this, {"NumeroCalendrier"}};
    Index ParTraiteePar{*this, {"TraiteePar"}};
    Index ParTransfererPar{*this, {"TransfererPar"}};
    Index ParSite{*this, {"NumeroSite"}};

    Reference Calendrier{*this, "NumeroCalendrier", Table<TXiCalendrier>, ZeroPermis};
    Reference TraiteePar{*this, "TraiteePar", Table<TXiCopieUtilisateur>, ZeroPermis};
    Reference TransfererPar{*this, "TransfererPar", Table<TXiCopieUtilisateur>, ZeroPermis};
    Reference Cours{*this, "NumeroCours", Table<TXiCours>, ZeroPermis};
    Reference Historique{*this, "HistoriqueCours", Table<TXiDemandeReservationHistoriqueCours>, ZeroPermis};
    Reference Site{*this, "NumeroSite", Table<TXiSite>, ZeroPermis};
    ReferenceParGenre<TypeDemandeurDemandeReservation> Demandeur{*this, "GenreDemandeur", "NumeroDemandeur"};

    void ViderContenu(TypeDemandeReservation& ARecord) const override;

    TableauCardinal DemandesDuDemandeur(Cardinal ADemandeur, TypeDemandeurDemandeReservation AGenre) const {
        return ParGenreEtDemandeur.ListeNumeros({.GenreDemandeur = AGenre, .NumeroDemandeur = ADemandeur});
    }
    // Those in one of the states that have a week of the domain.
    TableauCardinal DemandesDuDemandeurSurDomaine(TypeDemandeurDemandeReservation AGenre, Cardinal ADemandeur,
                                                  TypeEtatsDemandeReservation AEtats, TypeDomaine ADomaine) const;
    TableauCardinal DemandesDuCours(Cardinal ACours) const { return ParCours.ListeNumeros({.NumeroCours = ACours}); }
    TableauCardinal DemandesTraiteesPar(Cardinal AUtilisateur) const {
        return ParTraiteePar.ListeNumeros({.TraiteePar = AUtilisateur});
    }
    TableauCardinal DemandesTransfereesPar(Cardinal AUtilisateur) const {
        return ParTransfererPar.ListeNumeros({.TransfererPar = AUtilisateur});
    }
};
