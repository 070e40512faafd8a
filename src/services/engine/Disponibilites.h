#pragma once
// The wishes and unavailabilities of courses, or of resources: which weeks each place of the grid has. Whatever is added or
// taken away, they are stored in the fewest ranges of places with the same weeks, and no wish lies under an unavailability.
// Nothing happens for an owner that doesn't exist.
//
//     TDisponibilites<TXiDisponibiliteCours>(Base()).Ajouter(cours, GRVoeu, 10, 20, semaines);
#include "foundation/containers/EnsembleTrie.h"
#include "objects/tables/courses/TableSy_DisponibiliteCours.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"

// Both places are included.
struct TypePlagePlaces {
    Integer Debut;
    Integer Fin;
};
// Some places of each day from one to another: a range for each day, or a single one for whole days. None when a bound comes
// before the other.
std::vector<TypePlagePlaces> PlagesDesJours(Integer APlacesParJour, Integer APremierJour, Integer ADernierJour,
                                            Integer APlaceJourDebut, Integer APlaceJourFin);
std::vector<TypePlagePlaces> PlagesDesPlaces(const TypeEnsembleInteger& APlaces);

template <class X>
class TDisponibilites {
public:
    explicit TDisponibilites(TBaseXi& ABase) : FBase(ABase) {}

    // Each runs in a transaction.
    void Ajouter(Cardinal AProprietaire, TypeGenreDisponibilite AGenre, std::span<const TypePlagePlaces> APlages,
                 TypeDomaine ADomaine);
    void Ajouter(Cardinal AProprietaire, TypeGenreDisponibilite AGenre, Integer APlaceDebut, Integer APlaceFin,
                 TypeDomaine ADomaine) {
        Ajouter(AProprietaire, AGenre, std::array{TypePlagePlaces{APlaceDebut, APlaceFin}}, ADomaine);
    }
    void Enlever(Cardinal AProprietaire, TypeGenreDisponibilite AGenre, std::span<const TypePlagePlaces> APlages,
                 TypeDomaine ADomaine);
    void Enlever(Cardinal AProprietaire, TypeGenreDisponibilite AGenre, Integer APlaceDebut, Integer APlaceFin,
                 TypeDomaine ADomaine) {
        Enlever(AProprietaire, AGenre, std::array{TypePlagePlaces{APlaceDebut, APlaceFin}}, ADomaine);
    }
    void Copier(Cardinal ASource, Cardinal ADestination);
    void Supprimer(Cardinal AProprietaire);
    void SupprimerDeGenre(Cardinal AProprietaire, TypeGenreDisponibilite AGenre);

private:
    TBaseXi& FBase;
};
