#pragma once
// A rule that adds up the hours of a resource over a day or a week, and refuses the weeks where they would pass a maximum.
// Each course counts once in a week, however it reaches the resource.
#include "calculator/engine/Contrainte.h"

struct TypeSeuil {
    enum TypePerimetre : Byte { LeJour, LaSemaine };

    TypeListeGenreRessource Genres;
    Integer (*Maximum)(const TContexteEval& AContexte, const TypeRessource& ARessource);  // in places; 0: no such rule
    TypePerimetre Perimetre = LeJour;
    TypeDiagnostic Symptome = DAucune;
    // The subjects that count, when not all do.
    TypeEnsembleCardinal (*Matieres)(const TContexteEval& AContexte) = nullptr;
    // No other course may be there at all, instead of so many hours.
    bool SansAutreCours = false;
    // The place is worth less or more near other courses that count.
    bool AvecRepulsion = false;
};

struct ContrainteSeuil : TMetaContrainte {
    explicit ContrainteSeuil(const TypeSeuil& ASeuil) : TMetaContrainte{GenererSeuils}, Seuil(ASeuil) {}

    const TypeSeuil Seuil;

private:
    static void GenererSeuils(const TMetaContrainte& ARegle, const TContexteEval& AContexte,
                              TContraintes& AContraintes);
};
