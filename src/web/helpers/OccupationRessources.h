#pragma once
// Which resources are free for a course that is being entered. What one question finds out serves the next ones, so it
// lives for one call.
#include "rules/RequetesXi.h"

struct TypeCreneauCherche {
    Integer PlaceDebut = 0;
    Integer PlaceFin = 0;  // included
    TypeDomaine Domaine;
    Cardinal CoursEdite = 0;  // occupies nobody
};

class TOccupationRessources : TRequetesXi {
public:
    // The client names those that it knows to be taken.
    TOccupationRessources(const TBaseXi& ABase, TypeCreneauCherche ACreneau, TypeEnsembleCardinal AOccupees)
        : TRequetesXi(ABase), FCreneau(ACreneau), FOccupees(std::move(AOccupees)) {}

    // Neither it nor one with which it shares students or rooms is busy.
    bool EstRessourceLibre(Cardinal ARessource);

private:
    bool EstOccupee(Cardinal ARessource);
    TableauCardinal RessourcesPartageantOccupation(Cardinal ARessource) const;
    bool EstOccupeeParIndisponibilite(Cardinal ARessource) const;
    bool AUneIndisponibilite(Cardinal ARessource) const;
    bool EstOccupeeParCours(Cardinal ARessource) const;
    bool EstGroupeDeSallesComplet(Cardinal AGroupe) const;
    // The weeks of the slot, once for each relation with a course that overlaps it.
    TDomaineDynArray SemainesDesCours(Cardinal ARessource) const;
    bool Chevauche(Integer ADebut, Integer AFin) const {
        return ADebut <= FCreneau.PlaceFin && AFin >= FCreneau.PlaceDebut;
    }

    const TypeCreneauCherche FCreneau;
    TypeEnsembleCardinal FOccupees;
    TypeEnsembleCardinal FLibres;
};
