#pragma once
// The rooms that a request names, with how they stood when it was made.
#include "objects/engine/TableXi.h"
#include "objects/values/bookings/Type_DemandeReservation.h"
#include "serialisation/values/Domaine.h"

struct TypeRelationDemandeReservationSalleInitiale {
    Cardinal Ident = 0;
    Cardinal NumeroDemandeReservation = 0;
    Cardinal NumeroRessource = 0;
    TypeEtatRessourceDemande EtatRessourceDemande = {};
};
DECRIRE(TypeRelationDemandeReservationSalleInitiale, Ident, NumeroDemandeReservation, NumeroRessource,
        EtatRessourceDemande)

struct TXiDemandeReservation;
struct TXiRessource;

struct TXiRelationDemandeReservationSalleInitiale : TXiClientServeur<TypeRelationDemandeReservationSalleInitiale> {
    Index ParDemande{*this, {"NumeroDemandeReservation"}};
    Index ParRessource{*this, {"NumeroRessource"}};

    Reference Demande{*this, "NumeroDemandeReservation", Table<TXiDemandeReservation>};
    Reference Ressource{*this, "NumeroRessource", Table<TXiRessource>};

    // All three answer articles of this table; the last one those whose request is in that state and has a week of the domain.
    TableauCardinal SallesInitialesDeLaDemande(Cardinal ADemande) const {
        return ParDemande.ListeNumeros({.NumeroDemandeReservation = ADemande});
    }
    TableauCardinal DemandesInitialesDeLaSalle(Cardinal ASalle) const {
        return ParRessource.ListeNumeros({.NumeroRessource = ASalle});
    }
    TableauCardinal DemandesInitialesDeLaSalleSurDomaine(Cardinal ASalle, TypeDomaine ADomaine,
                                                         TypeEtatDemandeReservation AEtat) const;
};
