#pragma once
// What and whom a teacher teaches: what has been declared for them, and what their courses show. Parent courses don't count.
#include "rules/RequetesXi.h"

class TRequetesProfesseurs : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    TypeEnsembleCardinal ListeMatieresDuProfesseur(Cardinal AProfesseur) const;
    TypeEnsembleCardinal ListeRessourcesDuProfesseurDeGenre(Cardinal AProfesseur, TypeGenreRessource AGenre) const {
        return RessourcesDesGenres(AProfesseur, {AGenre});
    }
    TypeEnsembleCardinal ListeRessourcesEnseignees(Cardinal AProfesseur) const {
        return RessourcesDesGenres(AProfesseur, GenresClassesEtParties);
    }
    // The groups that hold one of these.
    TypeEnsembleCardinal ListeGroupesEnseignes(Cardinal AProfesseur) const;

private:
    TypeEnsembleCardinal RessourcesDesGenres(Cardinal AProfesseur, TypeListeGenreRessource AGenres) const;
};
