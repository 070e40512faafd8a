/*
 * Works out, for each timetable grid, the set of resources that belong in it: the resource itself
 * and, as the filter asks, its classes, parts or components. The work goes through the current
 * record of the resource table: GrilleDeRessource moves it and puts it back,
 * AjouterRessourcesDeGrille reads it, and the walkers set it for their callbacks. Grids come from
 * a list of resources or from ranks of relations, where those of one owner may be merged. The last
 * function serves a student instead and keeps the resources that have courses in a domain.
 */
#include "export/RessourcesGrille.h"

#include "objects/tables/resources/TableSy_RelationRessources.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/display/RequetesVisu_Ressources.h"
#include "rules/walkers/ParcoursCours.h"
#include "rules/walkers/ParcoursRessources.h"
#include "rules/walkers/SupRelationRessourceEleve.h"

namespace {

// Unlike the other kinds, a class isn't in its own grid unless the filter says so; a grid may thus
// hold a class's parts without the class.
void AjouterPourClasse(TypeEnsembleCardinal& AListe, Cardinal AClasse, TypeOptionsFiltreCours AFiltre) {
    if (AFiltre.Contient(impAvecClassePourClasse))
        AListe.Add(AClasse);
    if (AFiltre.Contient(impAvecPartiePourClasse))
        AListe.Add(ListeRessourcesContenuesDeGenre(AClasse, TD));
    if (AFiltre.Contient(impAvecOptionPourClasse))
        AListe.Add(ListeRessourcesContenuesDeGenre(AClasse, Option));
}

void AjouterPourPartieCourante(TypeEnsembleCardinal& AListe, bool AAvecClasses, bool AAvecParties) {
    if (AAvecClasses)
        ParcourirRessourcesContenantes(Classe, AjouterRessourceCourante(AListe));
    if (AAvecParties)
        ParcourirComposantes(true, AjouterRessourceCourante(AListe));
}

// Groups don't nest, whatever a relation says: one that led back to the group would never end.
void AjouterPourGroupeCourant(TypeEnsembleCardinal& AListe, TypeOptionsFiltreCours AFiltre) {
    AFiltre -= impAvecComposantePourGroupe;
    ParcourirComposantesDuGroupeCourant([&] {
        // Added here because a component that is a class would otherwise be missing without
        // impAvecClassePourClasse. For other kinds the call below adds it again, which a set
        // absorbs.
        AListe.Add(XiSy<TXiRessource>().Courant.Numero());
        AjouterRessourcesDeGrille(AListe, AFiltre);
        return false;
    });
}

TypeRessourceGrille GrilleDeRessource(Cardinal ARessource, TypeOptionsFiltreCours AFiltre, bool AAvecClasseComplete) {
    auto& ressources = XiSy<TXiRessource>();
    // Puts the current resource back on every way out, so a caller that is itself walking through
    // resources doesn't lose its place.
    TGardeCourant garde(ressources.Courant);
    if (!AccederSiExiste(ressources, ARessource))
        return {};

    // A whole class is wanted, so parts and options join in whatever the filter said, unless
    // ComposanteExtraite answers true for the class. AFiltre is a copy: the next resource starts
    // from the caller's filter again.
    if (AAvecClasseComplete && ressources.GenreRessource(ARessource) == Classe &&
        !TRequetesVisuRessources().ComposanteExtraite(ARessource, false, {}))
        AFiltre = AFiltre + TypeOptionsFiltreCours{impAvecPartiePourClasse, impAvecOptionPourClasse};
    TypeRessourceGrille grille = {.NumeroRessourcePrincipale = ARessource};
    AjouterRessourcesDeGrille(grille.RessourcesUtiles, AFiltre);
    return grille;
}

// Merges a grid into the one its owner already has, or makes it the owner's first. If ranks 4 and
// 7 both belong to owner 12, one grid remains: main resource 12, rank 4, and the resources of
// both. The first rank met is the one that stays.
void Regrouper(TypeRessourcesParGrille& AGrilles, TypeRessourceGrille AGrille, Cardinal AProprietaire) {
    auto connue = std::ranges::find(AGrilles, AProprietaire, &TypeRessourceGrille::NumeroRessourcePrincipale);
    if (connue != AGrilles.end()) {
        connue->RessourcesUtiles.Add(AGrille.RessourcesUtiles);
        return;
    }
    AGrille.NumeroRessourcePrincipale = AProprietaire;
    AGrilles.push_back(std::move(AGrille));
}

}  // namespace

// The resource must already be the current one. AListe is added to, never emptied, so that calls
// can pile up in one set.
void AjouterRessourcesDeGrille(TypeEnsembleCardinal& AListe, TypeOptionsFiltreCours AFiltre) {
    Cardinal ressource = XiSy<TXiRessource>().Courant.Numero();
    TypeGenreRessource genre = XiSy<TXiRessource>().GenreRessource(ressource);
    if (genre == Classe)
        return AjouterPourClasse(AListe, ressource, AFiltre);

    AListe.Add(ressource);
    if (genre == TD)
        AjouterPourPartieCourante(AListe, AFiltre.Contient(impAvecClassePourPartie),
                                  AFiltre.Contient(impAvecPartiePourPartie));
    else if (genre == Option)
        AjouterPourPartieCourante(AListe, AFiltre.Contient(impAvecClassePourOption),
                                  AFiltre.Contient(impAvecPartiePourOption));
    else if (genre == Groupe && AFiltre.Contient(impAvecComposantePourGroupe))
        AjouterPourGroupeCourant(AListe, AFiltre);
}

TypeRessourcesParGrille RessourcesParGrilleDepuisRessources(const TableauCardinal& ARessources,
                                                            TypeOptionsFiltreCours AFiltre, bool AAvecClasseComplete) {
    TypeRessourcesParGrille grilles;
    // A resource that doesn't exist still gets an empty grid, which keeps the grids at the same
    // positions as ARessources.
    for (Cardinal ressource : ARessources)
        grilles.push_back(GrilleDeRessource(ressource, AFiltre, AAvecClasseComplete));
    return grilles;
}

TypeRessourcesParGrille RessourcesParGrilleDepuisRelations(const TableauCardinal& ARangs,
                                                           TypeOptionsFiltreCours AFiltre, bool AAvecClasseComplete) {
    const auto& relations = XiSy<TXiRelationRessources>();
    TypeRessourcesParGrille grilles;
    for (Cardinal rang : ARangs) {
        // The ranks count in the order sorted by names, not in article numbers, hence the
        // translation. The grid is that of the relation's second resource; the first one is the
        // owner used for grouping.
        const auto& relation = relations.GetArticleOuVide(relations.ParGenre1TriNoms.NumeroDeRang(rang));
        TypeRessourceGrille grille = GrilleDeRessource(relation.NumeroRessource2, AFiltre, AAvecClasseComplete);
        grille.RangRelationRessource = rang;
        if (!AFiltre.Contient(impRegrouperRessourcesMemeClasse))
            grilles.push_back(std::move(grille));
        else if (grille.NumeroRessourcePrincipale)
            Regrouper(grilles, std::move(grille), relation.NumeroRessource1);
    }
    return grilles;
}

TypeEnsembleCardinal RessourcesDeLEleveCourant(TypeDomaine ADomaine) {
    TypeEnsembleCardinal ressources;
    ParcourirRessourcesDeLEleveCourant([&] {
        // One course is enough, so the callback answers true at the first. The outer callback
        // answers false to go on to the student's next resource.
        if (ParcourirCoursDeRessourceCourante({.Domaine = ADomaine}, [] { return true; }))
            ressources.Add(XiSy<TXiRessource>().Courant.Numero());
        return false;
    });
    return ressources;
}
