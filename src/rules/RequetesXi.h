#pragma once
// What query objects stand on. One holds a base and nothing else, and is made where it is needed:
//
//     Cardinal pere = TRequetesCours().CoursPere(cours);
//
// Queries only read, and leave the current articles alone. An article that doesn't exist is left out of the answer, or
// gives 0, false or an empty text; "raises" means that it raises EExceptionArticleInexistant instead.
#include "foundation/containers/EnsembleTrie.h"
#include "foundation/values/TypesGraphiques.h"
#include "objects/tables/BaseXiSy.h"
#include "objects/tables/GlobalesTablesXi.h"
#include "objects/values/GrilleTemps.h"
#include "objects/values/Type_GenreRessource.h"
#include "serialisation/values/Domaine.h"

class TRequetesXi {
public:
    // About the program's planning.
    TRequetesXi() : FBase(BaseXiSy()) {}
    explicit TRequetesXi(const TBaseXi& ABase) : FBase(ABase) {}

protected:
    template <class T>
    const T& Xi() const {
        return FBase.Xi<T>();
    }
    TypeGrilleTemps Grille() const;

    const TBaseXi& FBase;
};

// For the rules, which work on the program's planning.
template <class T>
T& XiSy() {
    return BaseXiSy().Xi<T>();
}
TypeGrilleTemps GrilleSy();

// The day on which a place falls in that week.
TDateTime DateDeLaPlace(const TypeGrilleTemps& AGrille, Integer APlace, Cardinal ASemaine);

// The resources that hold students themselves; and those that are taught, with the groups made of them.
inline constexpr TypeListeGenreRessource GenresClassesEtParties = {Classe, TD, Option};
inline constexpr TypeListeGenreRessource GenresPublic = {Groupe, Classe, TD, Option};

inline constexpr TColor CouleurBlanche = 0xFF'FF'FF;

constexpr bool EstGenrePartie(TypeGenreRessource AGenre) {
    return AGenre == TD || AGenre == Option;
}

inline void AjouterNumeros(TableauCardinal& AListe, const auto& ANumeros) {
    AListe.insert(AListe.end(), ANumeros.begin(), ANumeros.end());
}
