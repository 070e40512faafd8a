#pragma once
// What the course of a request was when the request was answered.
#include "objects/engine/TableXi.h"

struct TypeDemandeReservationHistoriqueCours {
    Cardinal Ident = 0;
    Integer DureeDemande = 0;  // in places
    Cardinal NumeroTypologie = 0;
    Cardinal NumeroMatiere = 0;
    Integer Place = 0;
};
DECRIRE(TypeDemandeReservationHistoriqueCours, Ident, DureeDemande, NumeroTypologie, NumeroMatiere, Place)

struct TXiMatiere;
struct TXiTypologieCours;

struct TXiDemandeReservationHistoriqueCours : TXiClientServeur<TypeDemandeReservationHistoriqueCours> {
    Index ParMatiere{*this, {"NumeroMatiere"}};
    Index ParTypologie{*this, {"NumeroTypologie"}};

    Reference Matiere{*this, "NumeroMatiere", Table<TXiMatiere>, ZeroPermis};
    Reference Typologie{*this, "NumeroTypologie", Table<TXiTypologieCours>, ZeroPermis};

    static constexpr Integer PlaceHorsGrille = -1;
    static constexpr bool EstDansLaGrille(Integer APlace) { return APlace != PlaceHorsGrille; }

    TableauCardinal HistoriquesDeLaTypologie(Cardinal ATypologie) const {
        return ParTypologie.ListeNumeros({.NumeroTypologie = ATypologie});
    }
    bool MatiereUtilisee(Cardinal AMatiere) const { return ParMatiere.Chercher({.NumeroMatiere = AMatiere}); }
};
