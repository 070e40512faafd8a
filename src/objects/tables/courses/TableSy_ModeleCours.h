/*
 * Holds ready-made settings for courses, such as type, ponderation, site, protection, memo and
 * places of the grid. Models can be looked up by name, owner, ponderation, site or type through
 * the indexes, and the searches by owner and by type also have methods, which give model numbers.
 * ViderContenu sets the starting values of a new model.
 */
#pragma once
// The models from which new courses are made.
#include "foundation/containers/EnsembleTrie.h"
#include "objects/engine/TableXi.h"
#include "objects/values/courses/Type_GenreFractionnement.h"
#include "objects/values/courses/Type_StatusExportationVindalor.h"
#include "objects/values/resources/Type_ProtectionAcces.h"

struct TypeModeleCours {
    Cardinal Ident = 0;
    Chaine Nom;
    Cardinal ProprietaireModele = 0;
    Boolean CoursMobile = false;
    TypeGenreFractionnement Fractionnement = {};
    Cardinal NumeroTypologie = 0;
    Cardinal NumeroPonderation = 0;
    Cardinal NumeroSite = 0;
    Cardinal Effectif = 0;
    // The text itself, whereas a course holds the number of an article of TXiMemoCours.
    Chaine Memo;
    TypeProtectionAcces ProtectionCours = {};
    Boolean AccesLimiteUtilProfil = false;
    Boolean RespectDesPauses = false;
    Boolean PresenceObligatoire = false;
    TypeStatusExportationVindalor StatutExportationVindalor = {};
    // Both sets hold single places and no weeks, unlike TypeDisponibiliteCours, which has a range
    // and a domain.
    TypeEnsembleInteger IndispoParDefaut;  // places of the weekly grid
    TypeEnsembleInteger VoeuParDefaut;
};
DECRIRE(TypeModeleCours, Ident, Nom, ProprietaireModele, CoursMobile, Fractionnement, NumeroTypologie,
        NumeroPonderation, NumeroSite, Effectif, Memo, ProtectionCours, AccesLimiteUtilProfil, RespectDesPauses,
        PresenceObligatoire, StatutExportationVindalor, IndispoParDefaut, VoeuParDefaut)

struct TXiCopieUtilisateur;
struct TXiPonderation;
struct TXiSite;
struct TXiTypologieCours;

struct TXiModeleCours : TXiClientServeur<TypeModeleCours> {
    // Two models can't share a name, even if their owners differ.
    Index ParNom{*this, {"Nom"}, Unique};
    Index ParProprietaire{*this, {"ProprietaireModele"}};
    Index ParPonderation{*this, {"NumeroPonderation"}};
    Index ParSite{*this, {"NumeroSite"}};
    Index ParTypologie{*this, {"NumeroTypologie"}};

    Reference Proprietaire{*this, "ProprietaireModele", Table<TXiCopieUtilisateur>, ZeroPermis};
    // This link and Typologie are declared without ZeroPermis, and ViderContenu gives both a value
    // from the start.
    Reference Ponderation{*this, "NumeroPonderation", Table<TXiPonderation>};
    Reference Site{*this, "NumeroSite", Table<TXiSite>, ZeroPermis};
    Reference Typologie{*this, "NumeroTypologie", Table<TXiTypologieCours>};

    void ViderContenu(TypeModeleCours& ARecord) const override;

    // Unlike the method of the same name in TXiCours, this one doesn't set 0 aside: it searches
    // for the models without an owner.
    TableauCardinal NumerosDuProprietaire(Cardinal AProprietaire) const {
        return ParProprietaire.ListeNumeros({.ProprietaireModele = AProprietaire});
    }
    TableauCardinal ModelesDeLaTypologie(Cardinal ATypologie) const {
        return ParTypologie.ListeNumeros({.NumeroTypologie = ATypologie});
    }
};
