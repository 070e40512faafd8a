#pragma once
// A rule of placement, prepared once for a course and mostly for one of its resources, then asked about places. A rule is one
// .cpp of calculator/constraints, which Contraintes.cpp names.
#include "calculator/engine/Diagnostic.h"
#include "calculator/engine/Valeur.h"

class TContrainte {
public:
    // Without a resource, it speaks of the course itself.
    explicit TContrainte(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource = nullptr)
        : FContexte(AContexte), FRessource(ARessource) {}
    virtual ~TContrainte() = default;

    const TRessourceEvaluee* Ressource() const { return FRessource; }

    // Adds the weeks in which the course can't begin there, for each reason.
    virtual void Diagnostiquer(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) const = 0;
    // The courses that make that reason, with their weeks and, where they are summed up, their places.
    virtual TypeNumerosEtDomaines GetGenants(TypeCoordGrille, TypeDiagnostic) const { return {}; }
    // What the place is worth, week by week.
    virtual void Valoriser(TypeCoordGrille, TValeurPlace&) const {}

    // Whether it counts over the whole year, so that a week may be refused for others that are taken at the same place.
    // With AAvecResidu, the course keeps its present place in its other weeks.
    virtual bool LieLesSemaines() const { return false; }
    virtual bool AccepterSemaines(TypeCoordGrille, TypeDomaine, bool /*AAvecResidu*/) const { return true; }

protected:
    const TContexteEval& FContexte;
    const TRessourceEvaluee* const FRessource;
};
using TContraintes = std::vector<std::unique_ptr<TContrainte>>;

// Refuses the weeks of the courses in the way, for one reason.
template <TypeDiagnostic Symptome>
class TContrainteParGenants : public TContrainte {
public:
    using TContrainte::TContrainte;

    void Diagnostiquer(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) const final {
        TypeDomaine semaines;
        for (const TypeNumeroEtDomaine& genant : GetGenants(ACoord, Symptome))
            semaines.AjouterDomaine(genant.Domaine);
        ADiagnostic.Ajouter(this, Symptome, semaines);
    }
};

// What makes the constraints of a rule for a course: none when the rule has nothing to say.
struct TMetaContrainte {
    void (*Generer)(const TMetaContrainte& ARegle, const TContexteEval& AContexte, TContraintes& AContraintes);
};

// One for the course itself (no resource) and one for each of its resources, where the class says that they are concerned:
//
//     const TMetaContrainte Recreation = Regle<TContrainteRecreation>;
template <class Contrainte>
inline constexpr TMetaContrainte Regle = {
    [](const TMetaContrainte&, const TContexteEval& AContexte, TContraintes& AContraintes) {
        if (Contrainte::Concerne(AContexte, nullptr))
            AContraintes.push_back(std::make_unique<Contrainte>(AContexte, nullptr));
        for (const TRessourceEvaluee& ressource : AContexte.Ressources()) {
            if (Contrainte::Concerne(AContexte, &ressource))
                AContraintes.push_back(std::make_unique<Contrainte>(AContexte, &ressource));
        }
    }};

// Those whose days are looked after: neither groups, which are nobody, nor rooms.
inline constexpr TypeListeGenreRessource GenresAvecHoraires = {Professeur, Classe, TD, Option};
