/*
 * Walks between resources and courses over the relations that tie them, and gives the courses of a
 * resource as lists too. From a resource, PourChaqueRelation picks the relations and works out
 * their weeks; the walker and the lists build on it. From a course, RelationsRetenues first
 * settles which relations count, and then they are visited. Guards bring the current articles back
 * after each callback, so the next step starts from the same place.
 */
#include "rules/walkers/ParcoursCours.h"

#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/resources/Requetes_Salles.h"
#include "rules/students/Requetes_ElevesCours.h"

namespace {

// Gives the function each relation of the resource that has a week of the selection, with its course and those weeks.
bool PourChaqueRelation(Cardinal ARessource, const TypeSelectionCours& ASelection, auto ATraiter) {
    const auto& relations = XiSy<TXiRelationCours>();
    const auto& xiCours = XiSy<TXiCours>();
    bool reunir = !ASelection.ParRelation && TRequetesSalles().EstGroupeDeSalles(ARessource);

    for (Cardinal numero : relations.ToutesRelationsDeLaRessource(ARessource)) {
        const TypeRelationCours* relation = relations.GetArticle(numero);
        // The numbers were listed before the walk, so a callback may since have deleted the
        // relation or given it to another resource.
        if (!relation || relation->NumeroRessource != ARessource)
            continue;
        Cardinal numeroCours = relation->NumeroCours;
        // When a group has the relations 5, 8 and 9 with one course, 5 and 8 are passed over and 9
        // stands for the three.
        if (reunir && relations.RelationsRessourceCours(numeroCours, ARessource).back() != numero)
            continue;

        // With weeks 1 to 10 selected and a relation on 5 to 20, 5 to 10 remain. A course that may
        // take 8 to 30 then leaves 8 to 10, hence a second test for empty weeks below.
        TypeDomaine semaines = ASelection.Domaine * (reunir ? relations.DomaineRessourceCours(numeroCours, ARessource)
                                                            : relation->DomaineRelation);
        if (!ASelection.SansDomaine && semaines.EstVide())
            continue;
        const TypeCours* cours = xiCours.GetArticle(numeroCours);
        if (!cours)
            continue;
        semaines = semaines * cours->DomainePotentiel;
        if ((ASelection.SansDomaine || !semaines.EstVide()) && ATraiter(numero, numeroCours, semaines))
            return true;
    }
    return false;
}

// Of relations in the order of their resources.
TableauCardinal RelationsRetenues(const TableauCardinal& ARelations, std::optional<TypeDomaine> ADomaine,
                                  bool AToutesRelationsDuGroupe) {
    // The relations of one resource must follow each other, because pop_back takes the last one
    // kept to be of the same group. Say a group has three relations, the first outside the domain:
    // it is skipped, the second is kept and sets groupeRetenu, and the third replaces it, or joins
    // it with AToutesRelationsDuGroupe, without a look at its weeks.
    const auto& relations = XiSy<TXiRelationCours>();
    TableauCardinal retenues;
    Cardinal groupeRetenu = 0;
    for (Cardinal numero : ARelations) {
        const TypeRelationCours& relation = *relations.GetArticle(numero);
        if (groupeRetenu && relation.NumeroRessource == groupeRetenu) {
            if (!AToutesRelationsDuGroupe)
                retenues.pop_back();
        } else if (ADomaine && relation.DomaineRelation.EstDisjoint(*ADomaine)) {
            continue;
        } else if (TRequetesSalles().EstGroupeDeSalles(relation.NumeroRessource)) {
            groupeRetenu = relation.NumeroRessource;
        }
        retenues.push_back(numero);
    }
    return retenues;
}

// A callback may change the current course or give a relation to another one. So the number is
// read once, each relation is checked again when its turn comes, and the course is restored after
// each callback.
bool ParcourirRelationsDuCoursCourant(const TableauCardinal& ARelations, const TypeRappel& ARappel) {
    auto& relations = XiSy<TXiRelationCours>();
    auto& coursCourant = XiSy<TXiCours>().Courant;
    Cardinal cours = coursCourant.Numero();
    auto estDuCours = [&](const TypeRelationCours& ARelation) { return ARelation.NumeroCours == cours; };
    return ParcourirNumeros(relations, ARelations, estDuCours, [&] {
        TGardeCourant garde(coursCourant);
        return Visiter(XiSy<TXiRessource>(), relations.Courant.Contenu.NumeroRessource, ARappel);
    });
}

}  // namespace

// The guards are made anew for each relation, so whatever resource or relation a callback leaves
// current, the next one finds the right ones.
bool ParcourirCoursDeRessourceCourante(const TypeSelectionCours& ASelection, const TypeRappel& ARappel) {
    auto& ressource = XiSy<TXiRessource>().Courant;
    return PourChaqueRelation(ressource.Numero(), ASelection, [&](Cardinal ARelation, Cardinal ACours, TypeDomaine) {
        TGardeCourant gardeRessource(ressource);
        TGardeCourant gardeRelation(XiSy<TXiRelationCours>().Courant, ARelation);
        return Visiter(XiSy<TXiCours>(), ACours, ARappel);
    });
}

bool ParcourirCoursDeRessources(const TableauCardinal& ARessources, TypeDomaine ADomaine, const TypeRappel& ARappel) {
    return ParcourirNumeros(XiSy<TXiRessource>(), ARessources,
                            [&] { return ParcourirCoursDeRessourceCourante({.Domaine = ADomaine}, ARappel); });
}

bool ParcourirCoursDeSalleEtSallesDuGroupe(const TypeSelectionCours& ASelection, const TypeRappel& ARappel) {
    auto& ressources = XiSy<TXiRessource>();
    Cardinal courante = ressources.Courant.Numero();
    if (ressources.Courant.Contenu.Genre != Salle)
        return false;

    TRequetesSalles requetes;
    TableauCardinal salles = {courante};
    // Being in SallesDuGroupe isn't enough: GroupeDeSalles must also give this very group for the
    // room.
    AjouterNumeros(salles, requetes.SallesDuGroupe(courante).Extract(
                               [&](Cardinal ASalle) { return requetes.GroupeDeSalles(ASalle) == courante; }));
    // The group is sorted in among its rooms, so it needn't come first.
    return ParcourirNumeros(ressources, ressources.ParGenreNomCode.TrierNumerosSelonIndex(salles, true),
                            [&] { return ParcourirCoursDeRessourceCourante(ASelection, ARappel); });
}

TableauCardinal ListeCoursDeRessource(Cardinal ARessource, const TypeSelectionCours& ASelection, bool APlacesSeulement,
                                      std::optional<Cardinal> AEleve) {
    TypeCardinalDomaineDynArray trouves = CoursEtSemainesDeRessource(ARessource, ASelection, APlacesSeulement, AEleve);
    TableauCardinal cours(trouves.size());
    std::ranges::transform(trouves, cours.begin(), &TypeCardinalDomaine::Numero);
    return cours;
}

TypeCardinalDomaineDynArray CoursEtSemainesDeRessource(Cardinal ARessource, const TypeSelectionCours& ASelection,
                                                       bool APlacesSeulement, std::optional<Cardinal> AEleve) {
    if (!XiSy<TXiRessource>().Existe(ARessource))
        return {};
    const auto& xiCours = XiSy<TXiCours>();
    // A course whose Place equals the grid's number of places isn't placed: in a grid of 60, that
    // is 60.
    Integer sansPlace = GrilleSy().NbPlacesGrille();
    const TRequetesElevesCours eleves;
    const TableauCardinal sejours = AEleve ? eleves.SejoursDansRessource(*AEleve, ARessource) : TableauCardinal();

    TypeCardinalDomaineDynArray resultat;
    PourChaqueRelation(ARessource, ASelection, [&](Cardinal, Cardinal ACours, TypeDomaine ASemaines) {
        if (APlacesSeulement && xiCours.GetArticle(ACours)->Place == sansPlace)
            return false;
        if (AEleve)
            ASemaines = ASemaines * eleves.DomaineDesSejoursPourCours(sejours, ACours);
        // The student's stays can empty weeks that passed the walk's own test. With SansDomaine
        // the course is kept all the same, with no weeks.
        if (ASelection.SansDomaine || !ASemaines.EstVide())
            resultat.push_back({ACours, ASemaines});
        return false;
    });
    return resultat;
}

bool ParcourirRessourcesDuCoursCourant(std::optional<TypeDomaine> ADomaine, bool AToutesRelationsDuGroupe,
                                       const TypeRappel& ARappel) {
    TableauCardinal relations = XiSy<TXiRelationCours>().RelationsDuCours(XiSy<TXiCours>().Courant.Numero());
    return ParcourirRelationsDuCoursCourant(RelationsRetenues(relations, ADomaine, AToutesRelationsDuGroupe), ARappel);
}

bool ParcourirRessourcesDeGenreDuCoursCourant(TypeGenreRessource AGenre, std::optional<TypeDomaine> ADomaine,
                                              const TypeRappel& ARappel) {
    TableauCardinal relations =
        XiSy<TXiRelationCours>().RelationsDuCoursDeGenre(XiSy<TXiCours>().Courant.Numero(), AGenre);
    return ParcourirRelationsDuCoursCourant(RelationsRetenues(relations, ADomaine, false), ARappel);
}

// Only the first field of the key counts, the course. A room group with three relations counts
// three times.
Integer NombreRelationsDuCours(Cardinal ACours) {
    return Integer(XiSy<TXiRelationCours>().ParCoursGenreRessource.NbArticlesCle({.NumeroCours = ACours}, 1));
}
