// A room group takes as many courses at once as it has rooms. Each relation of a course takes one.
#include "calculator/engine/Contrainte.h"
#include "rules/grids/PlacesDeLaGrille.h"

namespace {

// Those of its day.
auto Places(const TypeGrille& AGrille, const TypePlage& APlage) {
    Integer jour = APlage.Debut.Jour * AGrille.NbHoraires;
    return PlacesEntre(jour + APlage.Debut.Horaire, jour + std::min(APlage.Fin(), AGrille.NbHoraires) - 1,
                       std::size_t(AGrille.NbCases()));
}

class TContraintePicOccupation : public TContrainte {
public:
    static bool Concerne(const TContexteEval&, const TRessourceEvaluee* ARessource) {
        return ARessource && ARessource->EstGroupeSalles();
    }

    TContraintePicOccupation(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource)
        : TContrainte(AContexte, ARessource), FSaturations(std::size_t(AContexte.Grille.NbCases())) {
        TypeIntegerParSemaine prisesParLeCours;
        for (TypeDomaine domaine : ARessource->Synchrones)
            Compter(prisesParLeCours, domaine);

        std::vector<TypeIntegerParSemaine> prises(FSaturations.size(), prisesParLeCours);
        for (const TypeCousinage& cousinage : ARessource->Cousinages) {
            for (std::size_t place : Places(AContexte.Grille, cousinage.Cousin->Plage))
                Compter(prises[place], cousinage.Domaine);
        }
        for (std::size_t place = 0; place < prises.size(); ++place) {
            for (Cardinal semaine : AContexte.Domaine) {
                if (prises[place][semaine] > ARessource->Contenu->NombreSalles)
                    FSaturations[place].AjouterSemaine(semaine);
            }
        }
    }

    void Diagnostiquer(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) const override {
        TypeDomaine saturees;
        for (std::size_t place : Places(FContexte.Grille, FContexte.Plage(ACoord)))
            saturees.AjouterDomaine(FSaturations[place]);
        ADiagnostic.Ajouter(this, DGroupeSature, saturees);
    }

private:
    static void Compter(TypeIntegerParSemaine& APrises, TypeDomaine ADomaine) {
        for (Cardinal semaine : ADomaine)
            ++APrises[semaine];
    }

    TDomaineDynArray FSaturations;
};

}  // namespace

extern const TMetaContrainte PicOccupation;
const TMetaContrainte PicOccupation = Regle<TContraintePicOccupation>;
