/*
 * Joins the names of a student's classes with commas, and gives an empty string when there are
 * none.
 */
#include "netbase/tables/documents/NetTableMessage.h"

#include "objects/tables/students/TableSy_RelationRessourceEleve.h"

Chaine NomsDesClasses(const TBaseXi& ABase, Cardinal AEleve) {
    Chaine noms;
    for (Cardinal classe : ABase.Xi<TXiRelationRessourceEleve>().ClassesDeLEleve(AEleve))
        noms += (noms.empty() ? u"" : u", ") + ABase.Xi<TXiRessource>().GetArticleOuVide(classe).Nom;
    return noms;
}
