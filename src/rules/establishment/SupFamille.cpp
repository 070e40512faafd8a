/*
 * Finds and walks families and their relations through the indexes of the planning's tables, and
 * deletes relations through the planning's service. The walks and the search by name work with the
 * current family, which is shared by everything that uses the table, so each function decides
 * whether it moves it. In the walks, a callback that returns true stops the walk, and the walk
 * then returns true.
 */
#include "rules/establishment/SupFamille.h"

#include "interfaces/resources/ServiceSy_Famille.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_RelationFamille.h"
#include "objects/tables/resources/TableSy_SousFamille.h"
#include "transport/services/ProxyServiceInvocable.h"

Cardinal TRequetesFamille::FamilleDeLaSousFamille(Cardinal ASousFamille) const {
    return Xi<TXiSousFamille>().GetArticleOuVide(ASousFamille).NumeroFamille;
}

Cardinal NumeroRelationFamille(Cardinal ASousFamille, Cardinal AElement, TypeGenreFamilles AGenre) {
    Cardinal famille = TRequetesFamille().FamilleDeLaSousFamille(ASousFamille);
    // The index also wants the family, which the caller doesn't give: it is read from the
    // sub-family just above.
    return XiSy<TXiRelationFamille>().ParElementFamilleGenreSousFamille.Chercher({.NumeroElement = AElement,
                                                                                  .GenreFamille = AGenre,
                                                                                  .NumeroFamille = famille,
                                                                                  .NumeroSousFamille = ASousFamille});
}

bool ParcourirRelationsFamille(Cardinal AFamille, const TypeRappel& ARappel) {
    // The guard covers the whole walk, so callbacks may move the current family without the caller
    // losing its own.
    TGardeCourant garde(XiSy<TXiFamille>().Courant);
    auto& relations = XiSy<TXiRelationFamille>();
    // Only the first field of the key is compared, so the relations of all the family's
    // sub-families are met.
    return ParcourirCle(relations, relations.ParFamilleSousFamille, {.NumeroFamille = AFamille}, 1, ARappel);
}

bool ParcourirRelationsFamilleCourante(const TypeRappel& ARappel) {
    return ParcourirRelationsFamille(XiSy<TXiFamille>().Courant.Numero(), ARappel);
}

bool AccederFamilleDeNom(const Chaine& ANom, TypeGenreFamilles AGenre) {
    auto& familles = XiSy<TXiFamille>();
    Cardinal famille = familles.ParNom.Chercher({.Nom = ANom});
    // The kind is checked before the move: a family that has the name but not the kind leaves the
    // current one in place.
    return familles.FamilleConcerneGenre(famille, AGenre) && familles.Courant.Acceder(famille);
}

bool ParcourirFamillesDuGenre(TypeGenreFamilles AGenre, bool ARestaurer, const TypeRappel& ARappel) {
    auto& familles = XiSy<TXiFamille>();
    // Starting from the current family means that, when there is nothing to walk, the final
    // Acceder goes back to where it was.
    Cardinal derniere = familles.Courant.Numero();
    bool arrete = ParcourirNumeros(familles, familles.ParNom.TousLesNumeros(), [&] {
        // Noted before the kind is tested, so this is the last family reached, even if ARappel
        // wasn't called for it.
        derniere = familles.Courant.Numero();
        return familles.FamilleConcerneGenre(derniere, AGenre) && ARappel();
    });
    if (!ARestaurer)
        familles.Courant.Acceder(derniere);
    return arrete;
}

TypeEnsembleCardinal FamillesDuGenre(TypeGenreFamilles AGenre) {
    return XiSy<TXiFamille>().FamillesDuGenre(AGenre);
}

bool SupprimerRelationsFamille(const TableauCardinal& ARelations) {
    if (ARelations.empty())
        return true;
    try {
        Ref<IServiceFamille> service = GetService<IServiceFamille>(BaseXiSy().Proxies());
        // The service goes on after an error, so a false result doesn't mean that nothing was
        // deleted.
        Ref<IResultat> resultat = service->SupprimerTableauRelationsFamille(ARelations, OOT_ContinuerSiErreur);
        // No result object counts as a success; only a result that reports a failure gives false.
        return !resultat || !resultat->EstEchec();
    } catch (const Exception& erreur) {
        Consigner(u"Relations de familles non supprimées : " + erreur.Message());
        return false;
    }
}
