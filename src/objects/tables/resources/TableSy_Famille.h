#pragma once
// The categories by which users classify the elements of a planning, each divided into sub-families.
#include "foundation/containers/EnsembleTrie.h"
#include "objects/engine/TableXi.h"
#include "objects/values/resources/Type_GenreFamilles.h"

struct TypeFamille {
    Cardinal Ident = 0;
    TypeGenresFamilles Genres;  // of the elements that it classifies
    Chaine Nom;
    Boolean EstPublie = false;
    Cardinal Proprietaire = 0;
};
DECRIRE(TypeFamille, Ident, Genres, Nom, EstPublie, Proprietaire)

struct TXiCopieUtilisateur;

struct TXiFamille : TXiClientServeur<TypeFamille> {
    Index ParNom{*this, {"Nom"}, Unique};
    Index ParProprietaire{*this, {"Proprietaire"}};

    Reference Proprietaire{*this, "Proprietaire", Table<TXiCopieUtilisateur>, ZeroPermis};

    // The family of the apprenticeship mode, set when the initial articles are made. It is protected while that mode is on.
    Cardinal NumeroFamilleCFA = 0;
    bool EstFamilleProtegee(Cardinal AFamille) const;

    void ViderContenu(TypeFamille& ARecord) const override;
    bool EstModifiable(Cardinal ANumero) const override { return !EstFamilleProtegee(ANumero); }
    bool EstSupprimable(Cardinal ANumero) const override { return !EstFamilleProtegee(ANumero); }
    void Vider() override;

    TableauCardinal NumerosDuProprietaire(Cardinal AProprietaire) const {
        return ParProprietaire.ListeNumeros({.Proprietaire = AProprietaire});
    }
    bool FamilleConcerneGenre(Cardinal AFamille, TypeGenreFamilles AGenre) const {
        return GetArticleOuVide(AFamille).Genres.Contient(AGenre);
    }
    TypeEnsembleCardinal FamillesDuGenre(TypeGenreFamilles AGenre) const { return FamillesDuGenreParNom(AGenre); }
    bool ExisteFamillePublieeDuGenre(TypeGenreFamilles AGenre) const;
    // Among those of the genre, by their names and from 1. A family without a name has its rank, but is answered as 0.
    Cardinal FamilleDeRang(Cardinal ARang, TypeGenreFamilles AGenre) const;

private:
    TableauCardinal FamillesDuGenreParNom(TypeGenreFamilles AGenre) const;
};
