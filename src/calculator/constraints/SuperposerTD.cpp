// The parts of a class are best taught side by side: a place is worth more where the others of the partition have a course that
// lasts as long.
#include "calculator/engine/Contrainte.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"

namespace {

class TContrainteSuperposerTD : public TContrainte {
public:
    static bool Concerne(const TContexteEval&, const TRessourceEvaluee* ARessource) {
        return ARessource && ARessource->Genre() == TD;
    }

    using TContrainte::TContrainte;

    void Diagnostiquer(TypeCoordGrille, TDiagnosticPlace&) const override {}

    void Valoriser(TypeCoordGrille ACoord, TValeurPlace& AValeur) const override {
        constexpr Integer poids = 500;
        for (const auto& [coord, semaines] : Attirances()) {
            if (coord == ACoord)
                AValeur.Ajouter(poids, 1, semaines);
        }
    }

private:
    struct TypeAttirance {
        TypeCoordGrille Coord;
        TypeDomaine Domaine;
    };

    // Gathered when a value is first asked for.
    const std::vector<TypeAttirance>& Attirances() const {
        if (FAttirances)
            return *FAttirances;
        FAttirances.emplace();
        const auto& partitions = XiSy<TXiRelationRessourcePartition>();
        const auto& relations = XiSy<TXiRelationCours>();
        TypeDomaine semaines = FRessource->DomainePresence * FContexte.Domaine;
        Cardinal partition = partitions.PartitionDeLaRessource(FRessource->Numero);
        for (Cardinal partie : partition ? partitions.PartiesDeLaPartition(partition) : TableauCardinal()) {
            if (partie == FRessource->Numero)
                continue;
            for (const auto* relation : relations.ParRessourceCours.ListeArticles({.NumeroRessource = partie}, 1)) {
                const TypeCours& cours = XiSy<TXiCours>().GetArticleOuVide(relation->NumeroCours);
                if (relation->NumeroCours == FContexte.Cours.Numero || cours.ParenteCours == CoursPere ||
                    cours.Duree != FContexte.Duree)
                    continue;
                for (const auto& [place, domaine] : FContexte.GetPlacements(relation->NumeroCours, cours))
                    FAttirances->push_back({FContexte.Grille.PlaceEnCoord(Integer(place)),
                                            domaine * relation->DomaineRelation * semaines});
            }
        }
        return *FAttirances;
    }

    mutable std::optional<std::vector<TypeAttirance>> FAttirances;
};

}  // namespace

extern const TMetaContrainte SuperposerTD;
const TMetaContrainte SuperposerTD = Regle<TContrainteSuperposerTD>;
