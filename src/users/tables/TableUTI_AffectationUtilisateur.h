#pragma once
// The group that a user has on a server profile. The super user needs no assignment: he is in the administration group
// on every profile.
#include "users/tables/TableUTI_GroupeUtilisateurs.h"
#include "users/tables/TableUTI_ProfilServeur.h"
#include "users/tables/TableUTI_Utilisateur.h"

struct TypeAffectationUtilisateur {
    Cardinal Ident = 0;
    Cardinal NumeroProfilServeur = 0;
    Cardinal NumeroGroupeUtilisateurs = 0;
    Cardinal NumeroUtilisateur = 0;
    bool Synchronise = false;
};
DECRIRE(TypeAffectationUtilisateur, Ident, NumeroProfilServeur, NumeroGroupeUtilisateurs, NumeroUtilisateur,
        Synchronise)

struct TXiAffectationUtilisateur : TXiClientServeur<TypeAffectationUtilisateur> {
    Index ParProfil{*this, {"NumeroProfilServeur", "NumeroUtilisateur"}, Unique};
    Index ParGroupe{*this, {"NumeroGroupeUtilisateurs"}};
    Index ParUtilisateur{*this, {"NumeroUtilisateur"}};

    Reference Profil{*this, "NumeroProfilServeur", Table<TXiProfilServeur>};
    Reference Utilisateur{*this, "NumeroUtilisateur", Table<TXiUtilisateur>};
    Reference Groupe{*this, "NumeroGroupeUtilisateurs", Table<TXiGroupeUtilisateurs>};

    void ViderContenu(TypeAffectationUtilisateur& ARecord) const override { ARecord = {.Synchronise = true}; }

    // Users, profiles and groups are given by their numbers. 0, and an empty record, stand for none.
    Cardinal ChercherAffectation(Cardinal AUtilisateur, Cardinal AProfil) const;
    Cardinal ChercherAffectation(Cardinal AUtilisateur, Cardinal AProfil, TypeAffectationUtilisateur& ARecord) const;
    Cardinal GetNumeroGroupeUtilisateurs(Cardinal AUtilisateur, Cardinal AProfil) const;
    // Raises when the assigned group doesn't exist.
    Cardinal GetGroupeUtilisateurs(Cardinal AUtilisateur, Cardinal AProfil, TypeGroupeUtilisateurs& AGroupe) const;
    // GA_Consult without a group.
    TypeGenreAutorisation GenreAutorisation(Cardinal AUtilisateur, Cardinal AProfil) const;

    // The guest never is, whatever his group.
    bool EstAdministrateur(Cardinal AUtilisateur, Cardinal AProfil) const;
    bool EstAdministrateurSurUnProfil(Cardinal AUtilisateur) const;
    bool EstAutoriseSurProfil(Cardinal AUtilisateur, Cardinal AProfil) const;
    bool EstAffecte(Cardinal AUtilisateur) const;

    TableauCardinal AffectationsDuGroupe(Cardinal AGroupe) const;
    TableauCardinal AffectationsDuProfil(Cardinal AProfil) const;
    bool GroupeSansAffectation(Cardinal AGroupe) const;

private:
    const TXiUtilisateur& Utilisateurs() const;
    const TXiGroupeUtilisateurs& Groupes() const;
    const TXiProfilServeur& Profils() const;
};
