#pragma once
// The calendars that classes follow: five periods, each some weeks under a label.
#include "objects/engine/TableXi.h"
#include "objects/values/establishment/Type_GenreCalendrier.h"
#include "serialisation/values/Domaine.h"

using TypeTableauCalendrier = Tableau<TypeGenreCalendrier, TypeDomaine>;
using TypeTabLibellePeriode = Tableau<TypeGenreCalendrier, Chaine>;

struct TypeCalendrier {
    Cardinal Ident = 0;
    Chaine Libelle;
    TypeTableauCalendrier Calendrier = {};
    TypeTabLibellePeriode LibPeriodes = {};
    Boolean EstParDefaut = false;
    Cardinal Proprietaire = 0;
};
DECRIRE(TypeCalendrier, Ident, Libelle, Calendrier, LibPeriodes, EstParDefaut, Proprietaire)

struct TXiCopieUtilisateur;

struct TXiCalendrier : TXiClientServeur<TypeCalendrier> {
    Index ParLibelle{*this, {"Libelle"}, Unique};
    Index ParDefaut{*this, {"EstParDefaut"}};
    Index ParProprietaire{*this, {"Proprietaire"}};

    Reference Proprietaire{*this, "Proprietaire", Table<TXiCopieUtilisateur>, ZeroPermis};

    Cardinal CalendrierParDefaut() const { return ParDefaut.Chercher({.EstParDefaut = true}); }
    TableauCardinal NumerosDuProprietaire(Cardinal ACopie) const {
        return ParProprietaire.ListeNumeros({.Proprietaire = ACopie});
    }
    // "Licence > Semestre 1"
    Chaine LibelleCalendrierPeriode(Cardinal ANumero, TypeGenreCalendrier APeriode) const;

    bool EstSupprimable(Cardinal ANumero) const override { return ANumero != CalendrierParDefaut(); }
    void ViderContenu(TypeCalendrier& ARecord) const override;
};
