/*
 * Gathers or walks the resources that go along with a given one: classes with their parts, groups
 * with what they contain, rooms with their groups of rooms. ListeCousinsRessource chooses by genre
 * and leaves classes and parts to ListeCousinsComposante. The walk makes the same choices for the
 * current resource, but can be stopped by its callback and leaves rooms alone.
 */
#include "rules/walkers/SupTraiterRessource.h"

#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/resources/Requetes_Ressources.h"
#include "rules/resources/Requetes_Salles.h"
#include "rules/walkers/ParcoursRessources.h"

namespace {

// Each direction has its own option. If group 3 has rooms 7 and 8, room 7 gives 3, 7, 8 with
// ocSalleAvecGroupe and only 7 without it; group 3 needs ocGroupeAvecSalles to give the same. A
// room without a group stays alone too.
TableauCardinal CousinsDeLaSalle(Cardinal ASalle, TypeOptionsCousinsRessource AOptions) {
    TRequetesSalles salles;
    Cardinal groupe = 0;
    if (salles.EstGroupeDeSalles(ASalle))
        groupe = AOptions.Contient(ocGroupeAvecSalles) ? ASalle : 0;
    else if (AOptions.Contient(ocSalleAvecGroupe))
        groupe = salles.GroupeDeSalles(ASalle);
    if (!groupe)
        return {ASalle};

    TableauCardinal cousins = {groupe};
    AjouterNumeros(cousins, salles.SallesDuGroupe(groupe));
    return cousins;
}

}  // namespace

TableauCardinal ListeCousinsRessource(Cardinal ANumero, TypeOptionsCousinsRessource AOptions) {
    const TypeRessource* ressource = XiSy<TXiRessource>().GetArticle(ANumero);
    if (!ressource)
        return {};
    bool avecComposantes = AOptions.Contient(ocAvecComposantes);
    bool avecPartitions = AOptions.Contient(ocAvecPartitions);

    if (ressource->Genre == Salle)
        return CousinsDeLaSalle(ANumero, AOptions);
    // A part without ocAvecComposantes goes on below, where it gets its classes and then itself.
    if (ressource->Genre == Classe || (EstGenrePartie(ressource->Genre) && avecComposantes))
        return ListeCousinsComposante(ANumero, avecPartitions);

    TableauCardinal cousins;
    if (EstGenrePartie(ressource->Genre))
        cousins = ListeRessourcesContenantes(ANumero, Classe);
    cousins.push_back(ANumero);
    if (ressource->Genre == Groupe && avecComposantes) {
        // Each component brings its own classes, so numbers repeat: two parts of class 4 in the
        // group bring 4 twice.
        for (Cardinal composante : TRequetesRessources().ListeComposantes(ANumero, false))
            AjouterNumeros(cousins, ListeCousinsComposante(composante, avecPartitions));
    }
    return cousins;
}

TableauCardinal ListeCousinsRessourceSelon(Cardinal ANumero, bool AAvecComposantes, bool AAvecPartitions) {
    TypeOptionsCousinsRessource options;
    if (AAvecComposantes)
        options += ocAvecComposantes;
    if (AAvecPartitions)
        options += ocAvecPartitions;
    return ListeCousinsRessource(ANumero, options);
}

TableauCardinal ListeCousinsComposante(Cardinal ANumero, bool AAvecPartitions) {
    bool estClasse = XiSy<TXiRessource>().GenreRessource(ANumero) == Classe;
    TableauCardinal cousins = estClasse ? TableauCardinal{ANumero} : ListeRessourcesContenantes(ANumero, Classe);
    AjouterNumeros(cousins, TRequetesRessources().ListeComposantes(ANumero, AAvecPartitions));
    return cousins;
}

bool ParcourirCousinsRessourceCourante(bool AAvecComposantes, bool AAvecPartitions, const TypeRappel& ARappel) {
    auto& ressources = XiSy<TXiRessource>();
    // Shared by all components of a group, so that a part reached through two of them is called
    // once.
    TypeEnsembleCardinal visitees;
    auto elleMeme = [&] { return Visiter(ressources, ressources.Courant.Numero(), ARappel); };
    // Does not go through visitees, hence a class that can come again.
    auto sesClasses = [&] {
        return ressources.Courant.Contenu.Genre == Classe ? elleMeme()
                                                          : ParcourirRessourcesContenantes(Classe, ARappel);
    };
    // A resource seen before gives false, which skips it and lets the walk go on.
    auto uneSeuleFois = [&] { return visitees.Add(ressources.Courant.Numero()) && ARappel(); };
    auto classesPuisComposantes = [&] { return sesClasses() || ParcourirComposantes(AAvecPartitions, uneSeuleFois); };

    switch (ressources.Courant.Contenu.Genre) {
        case Groupe:
            // The outer walk makes each component current, and the inner steps read the current
            // resource only when they run, so they work on that component and not on the group.
            return elleMeme() || (AAvecComposantes && ParcourirComposantes(false, classesPuisComposantes));
        case Classe:
            return classesPuisComposantes();
        case TD:
        case Option:
            return AAvecComposantes ? classesPuisComposantes() : sesClasses() || elleMeme();
        default:
            return elleMeme();
    }
}
