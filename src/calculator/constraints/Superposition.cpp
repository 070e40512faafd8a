// Who is taught, teaches or holds a course can't be elsewhere. The courses found here are directly in the way: a course may
// push them away, so the other rules leave them out at the places that touch them.
#include "calculator/engine/Contrainte.h"

namespace {

class TContrainteSuperposition : public TContrainte {
public:
    static bool Concerne(const TContexteEval&, const TRessourceEvaluee* ARessource) {
        return ARessource && !ARessource->EstGroupeSalles();
    }

    TContrainteSuperposition(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource)
        : TContrainte(AContexte, ARessource) {
        for (const TypeCousinage& cousinage : ARessource->Cousinages)
            cousinage.Cousin->Genant.AjouterDomaine(cousinage.Domaine);
    }

    void Diagnostiquer(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) const override {
        std::array<TypeDomaine, DOccupeProtege + 1> semaines;
        ParcourirGenants(ACoord, [&](const TypeCousinage& A) { semaines[Symptome(A)].AjouterDomaine(A.Domaine); });
        for (Cardinal symptome = DOccupe; symptome <= DOccupeProtege; ++symptome)
            ADiagnostic.Ajouter(this, TypeDiagnostic(symptome), semaines[symptome]);
    }

    TypeNumerosEtDomaines GetGenants(TypeCoordGrille ACoord, TypeDiagnostic ASymptome) const override {
        TypeNumerosEtDomaines genants;
        ParcourirGenants(ACoord, [&](const TypeCousinage& A) {
            if (Symptome(A) == ASymptome)
                genants.push_back({A.Cousin->Numero, A.Domaine, 1});
        });
        return genants;
    }

private:
    void ParcourirGenants(TypeCoordGrille ACoord, auto ARappel) const {
        for (const TypeCousinage& cousinage : FRessource->DuJour(ACoord.Jour)) {
            if (cousinage.Cousin->Plage.Touche(FContexte.Plage(ACoord)))
                ARappel(cousinage);
        }
    }

    static TypeDiagnostic Symptome(const TypeCousinage& ACousinage) {
        switch (ACousinage.Cousin->Contenu->Etat) {
            case Impose:
                return DOccupeVerrouille;
            case TjsPose:
                return DOccupeVerrouilleSouple;
            default:
                return ACousinage.Cousin->EstProtege() ? DOccupeProtege : DOccupe;
        }
    }
};

}  // namespace

extern const TMetaContrainte SuperpositionDeCours;
const TMetaContrainte SuperpositionDeCours = Regle<TContrainteSuperposition>;
