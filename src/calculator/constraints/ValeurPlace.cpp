// A place is worth more to teachers and classes where the course leaves fewer gaps in their half-days.
#include "calculator/SupEvalRess.h"
#include "calculator/engine/Contrainte.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"

namespace {

class TContrainteValeurPlace : public TContrainte {
public:
    static bool Concerne(const TContexteEval&, const TRessourceEvaluee* ARessource) {
        return ARessource && GenresAvecHoraires.Contient(ARessource->Genre());
    }

    using TContrainte::TContrainte;

    void Diagnostiquer(TypeCoordGrille, TDiagnosticPlace&) const override {}

    void Valoriser(TypeCoordGrille ACoord, TValeurPlace& AValeur) const override {
        if (!FEvalRess)
            Preparer();
        Integer place = FContexte.Grille.CoordEnPlace(ACoord);
        TypeIntegerParSemaine valeurs;
        for (Cardinal semaine : FContexte.Domaine)
            valeurs[semaine] = FEvalRess->ValeurDeLaPlace(place, semaine, FContexte.Duree, AValeur.Ponderations);
        AValeur.Ajouter(1, valeurs, FContexte.Domaine);
    }

private:
    // When a value is first asked for.
    void Preparer() const {
        FEvalRess.emplace(FContexte.Grille, FRessource->Genre());
        const auto& disponibilites = XiSy<TXiDisponibiliteRessource>();
        for (Cardinal numero : disponibilites.DisponibilitesSurDomaine(FRessource->Numero, FContexte.Domaine)) {
            const TypeDisponibiliteRessource& indispo = *disponibilites.GetArticle(numero);
            if (indispo.Genre == GRDisponibilite)
                FEvalRess->AjouterIndisponibilite(indispo.PlaceDebut, indispo.PlaceFin, indispo.DomaineDisponibilite);
        }
        for (const TypeCousinage& cousinage : FRessource->Cousinages) {
            const TypePlage& plage = cousinage.Cousin->Plage;
            FEvalRess->AjouterCousin(FContexte.Grille.CoordEnPlace(plage.Debut), plage.Duree, cousinage.Domaine);
        }
        FEvalRess->Compter();
    }

    mutable std::optional<TEvalRess> FEvalRess;
};

}  // namespace

extern const TMetaContrainte ValeurPlace;
const TMetaContrainte ValeurPlace = Regle<TContrainteValeurPlace>;
