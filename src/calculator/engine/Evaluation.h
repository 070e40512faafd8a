#pragma once
// A course with the rules that apply to it: asked about any start place, it tells what stands in the way there, which weeks suit
// best and what they are worth.
//
//     TEvaluationCours evaluation(LireCoursEvalue(cours), {.Contraintes = {cMaxHoraireJourRessource}});
//     TDiagnosticPlace diagnostic(false);
//     evaluation.GetDiagnosticPlace({.Jour = 1, .Horaire = 4}, diagnostic);
#include "calculator/constraints/Contraintes.h"
#include "calculator/engine/Contrainte.h"

struct TypeOptionsEvaluation {
    TypeOptionsContexte Contexte = {};
    TypeContraintes Contraintes = ContraintesCompletes;
    bool PourPlacementManuel = false;
    TypePonderationsCalculateur Ponderations = PonderationsCalculateurParDefaut;
};

class TEvaluationCours {
public:
    TEvaluationCours(TypeCoursEvalue ACours, const TypeOptionsEvaluation& AOptions);

    const TContexteEval& Contexte() const { return FContexte; }
    TDiagnosticPlace CreerDiagnosticPlace() const { return TDiagnosticPlace(FOptions.PourPlacementManuel); }

    // False, with DHorsGrille alone, where the course can't begin: it would end beyond its day.
    bool GetDiagnosticPlace(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) const;
    TypeIntegerParSemaine GetValeurPlace(TypeCoordGrille ACoord) const;
    bool AvecContrainteAnnuelle() const;

    // The weeks of the domain that suit best at a place: those without a problem or, when there are none, those with the
    // least serious. Impossible holds all that have one.
    struct TypeChoixSemaines {
        TypeDomaine Domaine;
        TypeDomaine Impossible;
    };
    // A mobile course takes no more than ANombreSeances, 0 for as many as it has. With AAvecResidu, its other weeks stay
    // where they are; what refuses all weeks for that is added to the diagnostic of the place.
    TypeChoixSemaines MeilleurDomaine(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic, TypeDomaine ADomaine,
                                      Integer ANombreSeances, bool AAvecResidu) const;

private:
    TypeDomaine ChoisirSemaines(TypeCoordGrille ACoord, TypeDomaine ACandidates, Integer AMaximum, bool AAvecResidu,
                                TDiagnosticPlace* ACompleter) const;
    TableauCardinal SemainesParValeur(TypeCoordGrille ACoord, TypeDomaine ADomaine) const;

    const TypeOptionsEvaluation FOptions;
    TContexteEval FContexte;
    TContraintes FContraintes;
};
