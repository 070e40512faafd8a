/*
 * Answers which resources a student belongs to, by way of the key on student, genre and resource
 * number. The walks keep the relation and its resource current around the callback, while the yes
 * or no questions come down to RelationDe, where 0 reads as no. The forms for a current student or
 * class only take its number and hand over to the numbered form.
 */
#include "rules/walkers/SupRelationRessourceEleve.h"

#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"

namespace {

Cardinal RelationDe(Cardinal AEleve, TypeGenreRessource AGenre, Cardinal ARessource) {
    return XiSy<TXiRelationRessourceEleve>().ParEleveGenreRessource.Chercher(
        {.GenreRessource = AGenre, .NumeroRessource = ARessource, .NumeroEleve = AEleve});
}

}  // namespace

bool ParcourirRessourcesDeLEleve(Cardinal AEleve, const TypeRappel& ARappel) {
    auto& relations = XiSy<TXiRelationRessourceEleve>();
    return ParcourirCle(relations, relations.ParEleveGenreRessource, {.NumeroEleve = AEleve}, 1, [&] {
        const TypeRelationRessourceEleve& relation = relations.Courant.Contenu;
        // False lets the walk go on, so a relation of another genre is passed over and does not
        // end it; only the callback's own true does.
        return GenresClassesEtParties.Contient(relation.GenreRessource) &&
               Visiter(XiSy<TXiRessource>(), relation.NumeroRessource, ARappel);
    });
}

bool ParcourirRessourcesDeLEleveCourant(const TypeRappel& ARappel) {
    return ParcourirRessourcesDeLEleve(XiSy<TXiEleve>().Courant.Numero(), ARappel);
}

bool ParcourirRelationsDeLEleve(Cardinal AEleve, const TypeRappel& ARappel) {
    auto& relations = XiSy<TXiRelationRessourceEleve>();
    auto estDeLEleve = [&](const TypeRelationRessourceEleve& ARelation) { return ARelation.NumeroEleve == AEleve; };
    // The numbers are gathered in a set before the first callback, and the student is tested again
    // along with them, since a callback may change the relations.
    return ParcourirNumeros(relations, TypeEnsembleCardinal(relations.RelationsDeLEleve(AEleve)), estDeLEleve, [&] {
        TGardeCourant garde(XiSy<TXiRessource>().Courant, relations.Courant.Contenu.NumeroRessource);
        return ARappel();
    });
}

bool ParcourirRelationsDeLEleveCourant(const TypeRappel& ARappel) {
    return ParcourirRelationsDeLEleve(XiSy<TXiEleve>().Courant.Numero(), ARappel);
}

bool AccederRelationRessourceEleve(Cardinal AEleve, TypeGenreRessource AGenre, Cardinal ARessource) {
    return AccederSiExiste(XiSy<TXiRelationRessourceEleve>(), RelationDe(AEleve, AGenre, ARessource));
}

Cardinal NumeroRelationRessourceEleve(Cardinal ARessource, Cardinal AEleve) {
    // The genre stands before the number in the key, so it is read from the resource first.
    return RelationDe(AEleve, XiSy<TXiRessource>().GenreRessource(ARessource), ARessource);
}

bool EleveDansClasse(Cardinal AEleve, Cardinal AClasse) {
    return RelationDe(AEleve, Classe, AClasse);
}

bool EleveDansClasseCourante(Cardinal AEleve) {
    return EleveDansClasse(AEleve, XiSy<TXiRessource>().Courant.Numero());
}

bool EleveDansPartie(Cardinal AEleve, Cardinal APartie) {
    // The caller does not say which genre the part has, so both are tried.
    return RelationDe(AEleve, TD, APartie) || RelationDe(AEleve, Option, APartie);
}

Cardinal PremiereRessourceDeLEleve(Cardinal AEleve) {
    TableauCardinal ressources = XiSy<TXiRelationRessourceEleve>().ClassesEtPartiesDeLEleve(AEleve);
    return ressources.empty() ? 0 : ressources[0];
}
