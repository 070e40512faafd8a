// A course that respects the breaks doesn't run across one.
#include "calculator/engine/Contrainte.h"
#include "objects/parameters/ParametresSy_DemiPension.h"

namespace {

class TContrainteRecreation : public TContrainte {
public:
    static bool Concerne(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource) {
        return !ARessource && AContexte.Cours.Contenu.RespecterPauses;
    }

    using TContrainte::TContrainte;

    void Diagnostiquer(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) const override {
        bool traversee =
            std::ranges::any_of(BaseXiSy().Parametres<TParametresDemiPension>().Pauses, [&](const auto& A) {
                return A.Active && A.Place > ACoord.Horaire && A.Place < FContexte.Plage(ACoord).Fin();
            });
        if (traversee)
            ADiagnostic.Ajouter(this, DPauses, FContexte.Domaine);
    }
};

}  // namespace

extern const TMetaContrainte Recreation;
const TMetaContrainte Recreation = Regle<TContrainteRecreation>;
