/*
 * Links requests to their recipients, one article per pair, and answers lookups from both ends. A
 * recipient is a kind with a number, so some indexes and the reference reach into the two fields
 * of that value. A lookup fills in just the key fields that its index uses, and gives numbers of
 * this table's articles, not of requests.
 */
#pragma once
// The users and groups of users to whom a request is addressed.
#include "objects/engine/TableXi.h"
#include "objects/values/bookings/Type_Administre.h"

struct TypeRelationDemandeReservationDestinataire {
    Cardinal Ident = 0;
    Cardinal NumeroDemandeReservation = 0;
    TypeAdministre Destinataire;
};
DECRIRE(TypeRelationDemandeReservationDestinataire, Ident, NumeroDemandeReservation, Destinataire)

struct TXiDemandeReservation;

struct TXiRelationDemandeReservationDestinataire : TXiClientServeur<TypeRelationDemandeReservationDestinataire> {
    Index ParDemande{*this, {"NumeroDemandeReservation"}};
    // Unique, so a recipient stands at most once in a request, and RelationDestinataire can answer
    // with a single number.
    Index ParDestinataireDemande{*this, {"Destinataire", "NumeroDemandeReservation"}, Unique};
    Index ParDestinataire{*this, {"Destinataire"}};
    Index ParGenreEtNumeroDestinataire{*this, {"Destinataire.Genre", "Destinataire.NumeroAdministre"}};

    Reference Demande{*this, "NumeroDemandeReservation", Table<TXiDemandeReservation>};
    ReferenceParGenre<TypeGenreAdministre> Destinataire{*this, "Destinataire.Genre", "Destinataire.NumeroAdministre"};

    Cardinal RelationDestinataire(Cardinal ADemande, TypeAdministre ADestinataire) const {
        return ParDestinataireDemande.Chercher({.NumeroDemandeReservation = ADemande, .Destinataire = ADestinataire});
    }
    // Same search with the arguments swapped; their types pick the overload.
    Cardinal RelationDestinataire(TypeAdministre ADestinataire, Cardinal ADemande) const {
        return RelationDestinataire(ADemande, ADestinataire);
    }
    TableauCardinal RelationsDeLAdministre(TypeAdministre ADestinataire) const {
        return ParDestinataire.ListeNumeros({.Destinataire = ADestinataire});
    }
    // Takes the number first, while the value is built kind first.
    TableauCardinal RelationsDuDestinataire(Cardinal ADestinataire, TypeGenreAdministre AGenre) const {
        return RelationsDeLAdministre({AGenre, ADestinataire});
    }

    TableauCardinal RelationsDeLaDemande(Cardinal ADemande, TypeGenresAdministre AGenres) const;
    TypeTableauAdministre DestinatairesDeLaDemande(Cardinal ADemande, TypeGenresAdministre AGenres) const;
};
