#pragma once
// The absences of students, from a place of one week to a place of another, both included; and what has been sent
// about them.
#include "objects/engine/TableXi.h"

struct TypeAbsenceEleve {
    Cardinal Ident = 0;
    Cardinal SemaineDebut = 0;
    Integer PlaceDebut = 0;
    Cardinal SemaineFin = 0;
    Integer PlaceFin = 0;
    Cardinal NumeroEleve = 0;
    Boolean Reglee = false;
    Cardinal NumeroMotifAbsence = 0;
    Cardinal NumeroLettreTypeEleve = 0;
    Cardinal NumeroLettreTypeResponsable = 0;
    Cardinal NumeroSMSTypeEleve = 0;
    Cardinal NumeroSMSTypeResponsable = 0;
    Integer CompteurLettresEnvoyees = 0;
    Integer CompteurSMSEnvoyes = 0;
};
DECRIRE(TypeAbsenceEleve, Ident, SemaineDebut, PlaceDebut, SemaineFin, PlaceFin, NumeroEleve, Reglee,
        NumeroMotifAbsence, NumeroLettreTypeEleve, NumeroLettreTypeResponsable, NumeroSMSTypeEleve,
        NumeroSMSTypeResponsable, CompteurLettresEnvoyees, CompteurSMSEnvoyes)

struct TXiEleve;
struct TXiLettreType;
struct TXiMotifAbsence;
struct TXiSMSType;

struct TXiAbsenceEleve : TXiClientServeur<TypeAbsenceEleve> {
    Index ParEleveFin{*this, {"NumeroEleve", "SemaineFin", "PlaceFin"}, Unique};
    Index ParDebut{*this, {"SemaineDebut", "PlaceDebut"}};
    Index ParFin{*this, {"SemaineFin", "PlaceFin"}};
    Index ParLettreTypeEleve{*this, {"NumeroLettreTypeEleve"}};
    Index ParLettreTypeResponsable{*this, {"NumeroLettreTypeResponsable"}};
    Index ParMotif{*this, {"NumeroMotifAbsence"}};
    Index ParSMSTypeEleve{*this, {"NumeroSMSTypeEleve"}};
    Index ParSMSTypeResponsable{*this, {"NumeroSMSTypeResponsable"}};

    Reference Eleve{*this, "NumeroEleve", Table<TXiEleve>};
    Reference LettreEleve{*this, "NumeroLettreTypeEleve", Table<TXiLettreType>, ZeroPermis};
    Reference LettreResponsable{*this, "NumeroLettreTypeResponsable", Table<TXiLettreType>, ZeroPermis};
    Reference Motif{*this, "NumeroMotifAbsence", Table<TXiMotifAbsence>, ZeroPermis};
    Reference SMSEleve{*this, "NumeroSMSTypeEleve", Table<TXiSMSType>, ZeroPermis};
    Reference SMSResponsable{*this, "NumeroSMSTypeResponsable", Table<TXiSMSType>, ZeroPermis};

    // Both in the order in which they end; the second those that share a place with the period.
    TableauCardinal AbsencesDeLEleve(Cardinal AEleve) const {
        return ParEleveFin.ListeNumeros({.NumeroEleve = AEleve}, 1);
    }
    TableauCardinal AbsencesEleveSurPeriode(Cardinal AEleve, Cardinal ASemaineDebut, Integer APlaceDebut,
                                            Cardinal ASemaineFin, Integer APlaceFin, bool AAvecReglees,
                                            bool AAvecNonReglees) const;

    TableauCardinal AbsencesDeLaLettreTypeEleve(Cardinal AModele) const {
        return ParLettreTypeEleve.ListeNumeros({.NumeroLettreTypeEleve = AModele});
    }
    TableauCardinal AbsencesDeLaLettreTypeResponsable(Cardinal AModele) const {
        return ParLettreTypeResponsable.ListeNumeros({.NumeroLettreTypeResponsable = AModele});
    }
    TableauCardinal AbsencesDuSMSTypeEleve(Cardinal AModele) const {
        return ParSMSTypeEleve.ListeNumeros({.NumeroSMSTypeEleve = AModele});
    }
    TableauCardinal AbsencesDuSMSTypeResponsable(Cardinal AModele) const {
        return ParSMSTypeResponsable.ListeNumeros({.NumeroSMSTypeResponsable = AModele});
    }

    Cardinal MotifDeLAbsence(Cardinal ANumero) const { return GetArticleOuVide(ANumero).NumeroMotifAbsence; }
};
