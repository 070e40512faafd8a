/*
 * Goes from a resource to those tied to it, through two tables: relations, whose first side
 * contains the second, and links between parts. Most walkers start from the current resource, make
 * each one they reach current for the callback, and then bring the former back. Contained
 * resources are found through ParRessources12 and containing ones through ParRessources21, with a
 * key of which the first fields count. The lists give numbers without a callback, while the
 * functions that move to a resource or a relation leave it current.
 */
#include "rules/walkers/ParcoursRessources.h"

#include "objects/tables/resources/TableSy_LiensPartie.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_RelationRessourcePartition.h"
#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/resources/Requetes_Classes.h"
#include "rules/resources/Requetes_LiensPartie.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/resources/Requetes_Salles.h"

namespace {

// What this refers to changes during a walk, so the functions here copy the number they start from
// before they walk.
TGestionCourant<TypeRessource>& RessourceCourante() {
    return XiSy<TXiRessource>().Courant;
}

// Over the second sides of the relations that have the key and pass the filter.
bool ParcourirContenues(const TypeRelationRessources& ACle, Cardinal ANombre, auto AFiltre, const TypeRappel& ARappel) {
    auto& relations = XiSy<TXiRelationRessources>();
    return ParcourirCle(relations, relations.ParRessources12, ACle, ANombre, [&] {
        const TypeRelationRessources& relation = relations.Courant.Contenu;
        // A relation that fails the filter answers false, which means go on, not stop.
        return AFiltre(relation) && Visiter(XiSy<TXiRessource>(), relation.NumeroRessource2, ARappel);
    });
}

// The genre comes third in the key. Without AGenre the key must be used with 2 fields, which takes
// every genre; with 3, just the one asked for.
TypeRelationRessources CleContenues(Cardinal ARessource, TypeGenreRessource AGenre = {}) {
    return {.GenreRessource1 = XiSy<TXiRessource>().GenreRessource(ARessource),
            .NumeroRessource1 = ARessource,
            .GenreRessource2 = AGenre};
}

// The number of the first side is what is sought, so it stays unset and the key is used with its 3
// other fields.
TypeRelationRessources CleContenantes(Cardinal ARessource, TypeGenreRessource AGenre) {
    return {.GenreRessource1 = AGenre,
            .GenreRessource2 = XiSy<TXiRessource>().GenreRessource(ARessource),
            .NumeroRessource2 = ARessource};
}

// A class may be asked for any genre, another resource just for its own. A room asked for rooms
// passes; a group asked for classes doesn't, and ParcourirComposantesDuGroupe is the way to those.
// An unknown resource contains nothing.
bool PeutContenir(Cardinal ARessource, TypeGenreRessource AGenre) {
    const TypeRessource* ressource = XiSy<TXiRessource>().GetArticle(ARessource);
    return ressource && (ressource->Genre == Classe || ressource->Genre == AGenre);
}

// Partition 0 means that none is excluded, so it matches no resource.
bool EstDeLaPartition(Cardinal ARessource, Cardinal APartition) {
    return APartition && XiSy<TXiRelationRessourcePartition>().PartitionDeLaRessource(ARessource) == APartition;
}

bool ParcourirPartieEtLiees(bool AMemeMereSeulement, const TypeRappel& ARappel) {
    Cardinal partie = RessourceCourante().Numero();
    return Visiter(XiSy<TXiRessource>(), partie, ARappel) ||
           ParcourirLiensPartieDe(partie, AMemeMereSeulement, false, ARappel);
}

}  // namespace

bool ParcourirSallesDuGroupe(const TypeRappel& ARappel) {
    TypeRelationRessources cle{
        .GenreRessource1 = Salle, .NumeroRessource1 = RessourceCourante().Numero(), .GenreRessource2 = Salle};
    return ParcourirContenues(cle, 3, TRequetesRessources::EstRelationDeComposante, ARappel);
}

// No filter here: a relation counts even when EstRelationDeComposante would refuse it. The
// relation is current too during the callback.
bool ParcourirRessourcesContenantes(TypeGenreRessource AGenre, const TypeRappel& ARappel) {
    auto& relations = XiSy<TXiRelationRessources>();
    return ParcourirCle(
        relations, relations.ParRessources21, CleContenantes(RessourceCourante().Numero(), AGenre), 3,
        [&] { return Visiter(XiSy<TXiRessource>(), relations.Courant.Contenu.NumeroRessource1, ARappel); });
}

// A part is its own component and comes first, followed by the parts linked to it: those with the
// same mother, or with AAvecLiensPartie those with another mother too. Other resources give the
// components they contain, whatever the genre; with AAvecLiensPartie a class adds those that the
// links lead to.
bool ParcourirComposantes(bool AAvecLiensPartie, const TypeRappel& ARappel) {
    Cardinal ressource = RessourceCourante().Numero();
    TypeGenreRessource genre = RessourceCourante().Contenu.Genre;
    if (EstGenrePartie(genre))
        return ParcourirPartieEtLiees(!AAvecLiensPartie, ARappel);
    if (ParcourirContenues(CleContenues(ressource), 2, TRequetesRessources::EstRelationDeComposante, ARappel))
        return true;
    return AAvecLiensPartie && genre == Classe &&
           ParcourirNumeros(XiSy<TXiRessource>(), RessourcesLieesParLiensPartie(ressource), ARappel);
}

bool ParcourirComposantesDuGroupe(Cardinal AGroupe, const TypeRappel& ARappel) {
    // A group inside the group is passed over, and isn't opened either.
    auto horsGroupes = [](const TypeRelationRessources& ARelation) { return ARelation.GenreRessource2 != Groupe; };
    return ParcourirContenues({.GenreRessource1 = Groupe, .NumeroRessource1 = AGroupe}, 2, horsGroupes, ARappel);
}

bool ParcourirComposantesDuGroupeCourant(const TypeRappel& ARappel) {
    return ParcourirComposantesDuGroupe(RessourceCourante().Numero(), ARappel);
}

bool ParcourirRessourcesContenuesDeGenre(TypeGenreRessource AGenre, Cardinal APartitionExclue,
                                         const TypeRappel& ARappel) {
    Cardinal ressource = RessourceCourante().Numero();
    if (!PeutContenir(ressource, AGenre))
        return false;

    // The callback finds the partition of the resource it is given as the current one. A resource
    // of the excluded partition is skipped without ending the walk.
    auto avecSaPartition = [&] {
        Cardinal atteinte = RessourceCourante().Numero();
        TGardeCourant garde(XiSy<TXiPartition>().Courant,
                            XiSy<TXiRelationRessourcePartition>().PartitionDeLaRessource(atteinte));
        return !EstDeLaPartition(atteinte, APartitionExclue) && ARappel();
    };
    // A part gives itself and the parts linked to it, whatever their mother, instead of what its
    // relations contain.
    if (EstGenrePartie(RessourceCourante().Contenu.Genre))
        return ParcourirPartieEtLiees(false, avecSaPartition);
    return ParcourirContenues(
        CleContenues(ressource, AGenre), 3, [](const auto&) { return true; }, avecSaPartition);
}

bool ParcourirLiensPartie(bool AMemeMereSeulement, bool AAutreMereSeulement, const TypeRappel& ARappel) {
    return ParcourirLiensPartieDe(RessourceCourante().Numero(), AMemeMereSeulement, AAutreMereSeulement, ARappel);
}

bool ParcourirLiensPartieDe(Cardinal ARessource, bool AMemeMereSeulement, bool AAutreMereSeulement,
                            const TypeRappel& ARappel) {
    auto& liens = XiSy<TXiLiensPartie>();
    TRequetesLiensPartie requetes;
    // Exactly one side must be the resource. From 7, the link 7–9 passes and leads to 9; 7–7 would
    // lead back to 7, and 3–9 no longer concerns it.
    auto vaAilleurs = [&](const TypeLiensPartie& ALien) {
        return (ALien.NumeroRessource1 == ARessource) != (ALien.NumeroRessource2 == ARessource);
    };
    return ParcourirNumeros(liens, requetes.ListeLiensDeLaRessource(ARessource, AAutreMereSeulement), vaAilleurs, [&] {
        if (AMemeMereSeulement && requetes.LienEntreMeresDifferentes(liens.Courant.Numero()))
            return false;
        const TypeLiensPartie& lien = liens.Courant.Contenu;
        return Visiter(XiSy<TXiRessource>(),
                       lien.NumeroRessource1 == ARessource ? lien.NumeroRessource2 : lien.NumeroRessource1, ARappel);
    });
}

// The callback keeps a reference, so the set must outlive the walk. It never stops the walk, which
// therefore gathers everything it reaches.
TypeRappel AjouterRessourceCourante(TypeEnsembleCardinal& AEnsemble) {
    return [&AEnsemble] {
        AEnsemble.Add(RessourceCourante().Numero());
        return false;
    };
}

TypeRappel AjouterPublicCourant(TypeEnsembleCardinal& AEnsemble) {
    return [&AEnsemble] {
        if (GenresClassesEtParties.Contient(RessourceCourante().Contenu.Genre))
            AEnsemble.Add(RessourceCourante().Numero());
        return false;
    };
}

TableauCardinal ListeRessourcesContenantes(Cardinal ARessource, TypeGenreRessource AGenre) {
    if (!XiSy<TXiRessource>().Existe(ARessource))
        return {};
    const auto& relations = XiSy<TXiRelationRessources>();
    return relations.Valeurs(relations.ParRessources21.ListeNumeros(CleContenantes(ARessource, AGenre), 3),
                             &TypeRelationRessources::NumeroRessource1);
}

// Unlike the walker for the same genre, this goes by relations alone: a part gets neither itself
// nor the parts linked to it.
TableauCardinal ListeRessourcesContenuesDeGenre(Cardinal ARessource, TypeGenreRessource AGenre,
                                                Cardinal APartitionExclue) {
    if (!PeutContenir(ARessource, AGenre))
        return {};
    const auto& relations = XiSy<TXiRelationRessources>();
    TableauCardinal contenues =
        relations.Valeurs(relations.ParRessources12.ListeNumeros(CleContenues(ARessource, AGenre), 3),
                          &TypeRelationRessources::NumeroRessource2);
    std::erase_if(contenues, [&](Cardinal AContenue) { return EstDeLaPartition(AContenue, APartitionExclue); });
    return contenues;
}

TableauCardinal ListeSallesDuGroupe(Cardinal AGroupe) {
    return TRequetesSalles().SallesDuGroupe(AGroupe).Items();
}

Cardinal RessourceContenanteUnique(Cardinal ARessource, TypeGenreRessource AGenre) {
    if (XiSy<TXiRessource>().GenreRessource(ARessource) != AGenre)
        return 0;
    TableauCardinal contenantes = ListeRessourcesContenantes(ARessource, AGenre);
    // The resource itself doesn't count as its container. For resource 12, the containers 12 and
    // 40 give 40, while 12, 40 and 41 give 0, as does 12 alone.
    std::erase(contenantes, ARessource);
    return contenantes.size() == 1 ? contenantes[0] : 0;
}

bool ChercherRelationRessources(Cardinal ARessource1, Cardinal ARessource2) {
    auto& relations = XiSy<TXiRelationRessources>();
    return relations.Courant.Acceder(relations.RelationDesRessources(ARessource1, ARessource2));
}

// Both directions are looked up and both results written, also when the answer is false, so a
// caller needn't set them first.
bool ChercherRelationsEntreRessources(Cardinal ARessource1, Cardinal ARessource2, Cardinal& ARelation12,
                                      Cardinal& ARelation21) {
    const auto& relations = XiSy<TXiRelationRessources>();
    ARelation12 = relations.RelationDesRessources(ARessource1, ARessource2);
    ARelation21 = relations.RelationDesRessources(ARessource2, ARessource1);
    return ARelation12 || ARelation21;
}

bool RessourcesLiees(Cardinal ARessource1, Cardinal ARessource2) {
    Cardinal relation12, relation21;
    return ChercherRelationsEntreRessources(ARessource1, ARessource2, relation12, relation21) ||
           TRequetesLiensPartie().SontLiees(ARessource1, ARessource2);
}

TypeEnsembleCardinal RessourcesLieesParLiensPartie(Cardinal ARessource) {
    return TRequetesRessources().RessourcesLieesParLiensPartie(ARessource);
}

bool RessourceCouranteDansGroupe(Cardinal AGroupe) {
    TypeGenreRessource genre = RessourceCourante().Contenu.Genre;
    return GenresClassesEtParties.Contient(genre) &&
           XiSy<TXiRelationRessources>().RelationEntreRessources(Groupe, AGroupe, genre, RessourceCourante().Numero());
}

Integer NombreComposantesRessource(Cardinal ARessource) {
    return Integer(TRequetesRessources().ListeComposantes(ARessource, false).size());
}

Integer NombreComposantesRessourceCourante() {
    return NombreComposantesRessource(RessourceCourante().Numero());
}

// Other genres get 0 without a search.
Cardinal ClasseDeLaRessource(Cardinal ARessource) {
    bool aUneClasse = GenresClassesEtParties.Contient(XiSy<TXiRessource>().GenreRessource(ARessource));
    return aUneClasse ? TRequetesClasses().ClasseDeLaRessource(ARessource) : 0;
}

// The move is made without first testing that the mother exists, as AccederRessourceMereDe does,
// so the answer must be looked at before the current resource is used.
bool AccederRessourceMere() {
    return RessourceCourante().Acceder(TRequetesRessources().RessourceMere(RessourceCourante().Numero()));
}

bool AccederRessourceMereDe(Cardinal ARessource) {
    return AccederSiExiste(XiSy<TXiRessource>(), TRequetesRessources().RessourceMere(ARessource));
}

bool AccederPremiereRessourceDeGenre(TypeGenreRessource AGenre) {
    auto& ressources = XiSy<TXiRessource>();
    // The current content serves as the search key, so what it held is lost, also when the answer
    // is false. With nothing but the genre set, the search may end on a resource of another genre
    // when there is none of this one, hence the test of the genre afterwards.
    ressources.Courant.Contenu = {.Genre = AGenre};
    ressources.Courant.Chercher(ressources.ParGenreNomCode);
    return ressources.Courant.Numero() && ressources.Courant.Contenu.Genre == AGenre;
}
