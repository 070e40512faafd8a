#include "web/helpers/OccupationRessources.h"

#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RelationCours.h"
#include "objects/tables/resources/TableSy_DisponibiliteRessource.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/courses/SupCours.h"
#include "rules/resources/Requetes_Salles.h"
#include "rules/walkers/SupTraiterRessource.h"

bool TOccupationRessources::EstRessourceLibre(Cardinal ARessource) {
    if (!Xi<TXiRessource>().Existe(ARessource))
        return true;
    if (FOccupees.Contains(ARessource))
        return false;
    return std::ranges::none_of(RessourcesPartageantOccupation(ARessource),
                                [this](Cardinal ACousin) { return EstOccupee(ACousin); });
}

bool TOccupationRessources::EstOccupee(Cardinal ARessource) {
    if (FOccupees.Contains(ARessource))
        return true;
    if (FLibres.Contains(ARessource))
        return false;
    bool occupee = EstOccupeeParIndisponibilite(ARessource) || EstOccupeeParCours(ARessource);
    (occupee ? FOccupees : FLibres).Add(ARessource);
    return occupee;
}

TableauCardinal TOccupationRessources::RessourcesPartageantOccupation(Cardinal ARessource) const {
    if (Xi<TXiRessource>().GenreRessource(ARessource) == Salle)
        return ListeCousinsRessource(ARessource, {ocGroupeAvecSalles});
    return ListeCousinsRessource(ARessource, {ocAvecComposantes, ocAvecPartitions});
}

bool TOccupationRessources::EstOccupeeParIndisponibilite(Cardinal ARessource) const {
    bool estSalle = Xi<TXiRessource>().GenreRessource(ARessource) == Salle;
    Cardinal groupe = estSalle ? TRequetesSalles(FBase).GroupeDeSalles(ARessource) : 0;
    return (groupe && AUneIndisponibilite(groupe)) || AUneIndisponibilite(ARessource);
}

bool TOccupationRessources::AUneIndisponibilite(Cardinal ARessource) const {
    const auto& xi = Xi<TXiDisponibiliteRessource>();
    return std::ranges::any_of(xi.DisponibilitesSurDomaine(ARessource, FCreneau.Domaine), [&](Cardinal ANumero) {
        const TypeDisponibiliteRessource& plage = *xi.GetArticle(ANumero);
        return plage.Genre == GRDisponibilite && Chevauche(plage.PlaceDebut, plage.PlaceFin);
    });
}

bool TOccupationRessources::EstOccupeeParCours(Cardinal ARessource) const {
    if (Xi<TXiRessource>().GenreRessource(ARessource) == Salle) {
        TRequetesSalles salles(FBase);
        if (salles.EstGroupeDeSalles(ARessource))
            return EstGroupeDeSallesComplet(ARessource);
        Cardinal groupe = salles.GroupeDeSalles(ARessource);
        if (groupe && EstGroupeDeSallesComplet(groupe))
            return true;
    }
    return !SemainesDesCours(ARessource).empty();
}

// In its fullest week: two courses that never meet take one room.
bool TOccupationRessources::EstGroupeDeSallesComplet(Cardinal AGroupe) const {
    TypeEnsembleCardinal salles = TRequetesSalles(FBase).SallesDuGroupe(AGroupe);
    salles.Add(AGroupe);
    TypeIntegerParSemaine prises;
    for (Cardinal salle : salles) {
        for (TypeDomaine semaines : SemainesDesCours(salle)) {
            for (Cardinal semaine : semaines)
                ++prises[semaine];
        }
    }
    return std::ranges::max(prises.Valeurs) >= Xi<TXiRessource>().GetArticleOuVide(AGroupe).NombreSalles;
}

TDomaineDynArray TOccupationRessources::SemainesDesCours(Cardinal ARessource) const {
    const auto& xiCours = Xi<TXiCours>();
    const auto& xiRelations = Xi<TXiRelationCours>();
    TDomaineDynArray resultat;
    for (Cardinal numero : xiRelations.RelationsDeLaRessourceSurDomaine(ARessource, FCreneau.Domaine)) {
        const TypeRelationCours& relation = *xiRelations.GetArticle(numero);
        const TypeCours& cours = xiCours.GetArticleOuVide(relation.NumeroCours);
        if (relation.NumeroCours == FCreneau.CoursEdite || !ADesSeances(cours))
            continue;
        TypeDomaine semaines = relation.DomaineRelation * cours.DomaineCours * FCreneau.Domaine;
        if (!semaines.EstVide() && Chevauche(cours.Place, cours.Place + cours.Duree - 1))
            resultat.push_back(semaines);
    }
    return resultat;
}
