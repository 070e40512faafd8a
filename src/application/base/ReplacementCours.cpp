#include "application/base/ReplacementCours.h"

#include "netbase/engine/NetBase.h"
#include "netbase/lifecycle/SupDonneePourConversionGrilleHoraire.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "objects/tables/resources/TableSy_Ressource.h"

namespace {

class TReplacement {
public:
    explicit TReplacement(TBaseXi& ABase)
        : FCours(ABase.Xi<TXiCours>()),
          FRelations(ABase.Xi<TXiRelationCours>()),
          FRessources(ABase.Xi<TXiRessource>()),
          FContenances(ABase.Xi<TXiRelationRessources>()),
          FSansPlace(ABase.Parametres<TParametresTemps>().Grille().NbPlacesGrille()) {}

    void Replacer(Cardinal ANumero, const TypeInfosPositionCours& APosition) {
        TypeCours cours = FCours.GetArticleOuErreur(ANumero);
        cours.DomaineCours = APosition.Domaine;
        cours.Place = cours.ParenteCours == CoursPere ? FSansPlace : APosition.Place;
        // A parent has no place of its own: its parts have.
        bool place = cours.ParenteCours == CoursPere || (cours.Place != FSansPlace && EstPlacable(ANumero, cours));
        if (!place || cours.Duree <= 0) {
            cours.Etat = EnEchec;
            cours.Place = FSansPlace;
        }
        FCours.Modifier(ANumero, cours);
    }

private:
    bool EstPlacable(Cardinal ANumero, const TypeCours& ACours) const {
        return std::ranges::all_of(FRelations.RelationsDuCours(ANumero), [&](Cardinal ARelation) {
            const TypeRelationCours& relation = FRelations.GetArticleOuErreur(ARelation);
            return EstLibre(relation.NumeroRessource, ACours, relation.DomaineRelation * ACours.DomaineCours);
        });
    }

    // A group of rooms is free as long as fewer courses than it has rooms take it or one of them.
    bool EstLibre(Cardinal ARessource, const TypeCours& ACours, TypeDomaine ASemaines) const {
        const TypeRessource& ressource = FRessources.GetArticleOuVide(ARessource);
        std::size_t capacite = ressource.Genre == Salle ? std::size_t(std::max(ressource.NombreSalles, 1)) : 1;
        TableauCardinal relations = FRelations.ToutesRelationsDeLaRessource(ARessource);
        if (capacite > 1)
            AjouterRelationsDesSalles(ARessource, relations);

        for (Integer place = ACours.Place; place < ACours.Place + ACours.Duree; ++place) {
            std::vector<TypeDomaine> prises(capacite);  // at n, the weeks that more than n courses take
            for (Cardinal relation : relations) {
                TypeDomaine semaines = SemainesPrises(relation, place) * ASemaines;
                for (std::size_t n = capacite - 1; n > 0; --n)
                    prises[n] = prises[n] + prises[n - 1] * semaines;
                prises[0] = prises[0] + semaines;
            }
            if (!prises.back().EstVide())
                return false;
        }
        return true;
    }

    void AjouterRelationsDesSalles(Cardinal AGroupe, TableauCardinal& ARelations) const {
        TypeRelationRessources cle{.GenreRessource1 = Salle, .NumeroRessource1 = AGroupe, .GenreRessource2 = Salle};
        for (Cardinal contenance : FContenances.ParRessources12.ListeNumeros(cle, 3)) {
            Cardinal salle = FContenances.GetArticleOuErreur(contenance).NumeroRessource2;
            if (salle != AGroupe)
                std::ranges::copy(FRelations.ToutesRelationsDeLaRessource(salle), std::back_inserter(ARelations));
        }
    }

    TypeDomaine SemainesPrises(Cardinal ARelation, Integer APlace) const {
        const TypeRelationCours& relation = FRelations.GetArticleOuErreur(ARelation);
        const TypeCours& cours = FCours.GetArticleOuVide(relation.NumeroCours);
        bool couvre = cours.Place != FSansPlace && cours.Place <= APlace && APlace < cours.Place + cours.Duree;
        return couvre ? relation.DomaineRelation * cours.DomaineCours : TypeDomaine();
    }

    TXiCours& FCours;
    const TXiRelationCours& FRelations;
    const TXiRessource& FRessources;
    const TXiRelationRessources& FContenances;
    const Integer FSansPlace;
};

}  // namespace

void ReplacerCours(TNetBase& ANetBase) {
    TBaseXi& base = ANetBase.BaseXi();
    const auto* conversion =
        ANetBase.EstDansEtat(ENB_ConversionGrille) ? base.Objet<TDonneePourConversionGrilleHoraire>() : nullptr;
    TXiCours& table = base.Xi<TXiCours>();
    TReplacement replacement(base);
    for (Cardinal numero : table.TousLesNumeros()) {
        const TypeCours& cours = table.GetArticleOuErreur(numero);
        if (conversion && EstEtatPlace(cours.Etat)) {
            if (const TypeInfosPositionCours* position = conversion->GetInfosDeReplacement(cours.Ident))
                replacement.Replacer(numero, *position);
        } else if (cours.Duree == 0) {
            table.Modifier(numero, TypeCours(cours));
        }
    }
}
