#pragma once
// Comparing the places of a course.
#include "calculator/engine/Evaluation.h"

struct TypeRecherchePlace {
    TypeDomaine Domaine = DomaineAnnee;
    Integer NombreSeances = 0;
    // The sessions that don't fit at a place may stay where they are.
    bool AvecDomaineResidu = false;
    TypeEnsembleCardinal PlacesPrioritaires = {};  // of places that are worth the same, these win
};

// The best of the places that it is shown; of equal ones, the first.
class TMeilleurePlace {
public:
    TMeilleurePlace(const TEvaluationCours& AEvaluation, TypeRecherchePlace ARecherche);

    // The weeks that suit best there. The diagnostic is that of the place.
    TEvaluationCours::TypeChoixSemaines Examiner(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic);

    // A place with problems is never found, but its weeks are told.
    bool Trouvee() const { return FMeilleur && !FMeilleur->Force; }
    TypeCoordGrille Coord() const { return Trouvee() ? FMeilleur->Coord : TypeCoordGrille(); }
    TypeDomaine Domaine() const { return FMeilleur ? FMeilleur->Domaine : TypeDomaine(); }

private:
    struct TypeCandidatPlace {
        TypeCoordGrille Coord;
        TypeDomaine Domaine;
        bool Force;  // in spite of what stands in the way
        Integer Priorite, Distance;
        std::optional<Integer> Valeur = {};  // worked out when two are compared that have as many weeks
    };
    bool EstMeilleur(TypeCandidatPlace& ACandidat, TypeCandidatPlace& AAutre) const;
    Integer Valeur(TypeCandidatPlace& ACandidat) const;
    Integer Priorite(TypeCoordGrille ACoord) const;

    const TEvaluationCours& FEvaluation;
    const TypeRecherchePlace FRecherche;
    const TypeCoordGrille FPlaceActuelle;
    std::optional<TypeCandidatPlace> FMeilleur;
};

// Over the whole grid.
TMeilleurePlace MeilleurePlaceCours(const TEvaluationCours& AEvaluation, const TypeRecherchePlace& ARecherche);

// For each day, how many start places have nothing against them.
std::vector<Integer> PlacesPossiblesParJour(const TEvaluationCours& AEvaluation);

struct TypeSeancesPlacables {
    Integer MemePlace = 0;  // at one place, the best for that
    Integer Total = 0;      // at any places, unless a rule binds the weeks of a course together
    bool Suffisant = true;  // false when some are left over that can't be placed otherwise
};
TypeSeancesPlacables NbSeancesPlacables(const TEvaluationCours& AEvaluation, TypeDomaine ADomaine,
                                        Integer ANombreSeances);
