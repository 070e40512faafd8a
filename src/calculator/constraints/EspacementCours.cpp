// So many free places at least between two courses of a teacher, or of a class.
#include "calculator/engine/Contrainte.h"
#include "objects/parameters/ParametresSy_DemiPension.h"

namespace {

class TContrainteEspacementCours : public TContrainteParGenants<DEspacementCours> {
public:
    static bool Concerne(const TContexteEval&, const TRessourceEvaluee* ARessource) {
        return ARessource && Espacement(ARessource->Genre()) > 0;
    }

    TContrainteEspacementCours(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource)
        : TContrainteParGenants(AContexte, ARessource), FEspacement(Espacement(ARessource->Genre())) {}

    TypeNumerosEtDomaines GetGenants(TypeCoordGrille ACoord, TypeDiagnostic) const override {
        TypePlage plage = FContexte.Plage(ACoord);
        TypeNumerosEtDomaines genants;
        for (const TypeCousinage& cousinage : FRessource->DuJour(ACoord.Jour)) {
            const TypePlage& autre = cousinage.Cousin->Plage;
            Integer ecart = std::max(autre.Debut.Horaire - plage.Fin(), plage.Debut.Horaire - autre.Fin());
            if (ecart >= 0 && ecart < FEspacement)
                genants.push_back({cousinage.Cousin->Numero, cousinage.Domaine, 1});
        }
        return genants;
    }

private:
    static Integer Espacement(TypeGenreRessource AGenre) {
        const auto& parametres = BaseXiSy().Parametres<TParametresDemiPension>();
        if (AGenre == Professeur)
            return parametres.EspacementMinimumProfesseur;
        return GenresClassesEtParties.Contient(AGenre) ? Integer(parametres.EspacementMinimumClasse) : 0;
    }

    const Integer FEspacement;
};

}  // namespace

extern const TMetaContrainte EspacementCours;
const TMetaContrainte EspacementCours = Regle<TContrainteEspacementCours>;
