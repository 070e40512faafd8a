#pragma once
// What a place is worth to one resource for the gaps that a course there would leave in its half-days: the fuller these are,
// and the fewer the holes, the better.
#include "calculator/engine/Grille.h"
#include "objects/values/Type_GenreRessource.h"
#include "objects/values/courses/Type_PonderationsCalculateur.h"
#include "serialisation/values/Domaine.h"

class TEvalRess {
public:
    TEvalRess(const TypeGrille& AGrille, TypeGenreRessource AGenreRessource);

    // Both ends included; a course stops at the end of its day.
    void AjouterIndisponibilite(Integer APlaceDebut, Integer APlaceFin, TypeDomaine ADomaine);
    void AjouterCousin(Integer APlaceDebut, Integer ADuree, TypeDomaine ADomaine);
    // Once all is added.
    void Compter();

    Integer ValeurDeLaPlace(Integer APlace, Cardinal ASemaine, Integer ADuree,
                            const TypePonderationsCalculateur& APonderations) const;

private:
    // Free places, week by week: before and after the place in its part of the day, and between it and the nearest course there.
    struct TypePlaceEval {
        TypeDomaine Occupees, Indisponibles;
        TypeDomaine Presentes;  // there is a course in that part of the day
        TypeIntegerParSemaine Avant, Apres, Proche;
    };
    void CompterSegment(std::size_t ADebut, std::size_t AFin);

    const TypeGrille FGrille;
    const TypeGenreRessource FGenreRessource;
    std::vector<Integer> FBornes;  // of the parts of a day
    std::vector<TypePlaceEval> FTable;
};
