#pragma once
// A course and all that competes with it, gathered once for all rules: for each of its resources, the courses that share
// it or some of its students, with their places.
//
// It points into the tables, and lasts until the next change of one of them.
#include <deque>
#include <memory>
#include <unordered_map>

#include "calculator/engine/Grille.h"
#include "calculator/engine/PlacementsTemporaires.h"
#include "foundation/containers/EnsembleTrie.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/courses/CoursEvalue.h"

// Another course at one place, whatever it shares.
struct TypeCousin {
    TypeCousin(Cardinal ANumero, const TypeCours& AContenu, const TypePlage& APlage)
        : Numero(ANumero), Contenu(&AContenu), Plage(APlage) {}

    const Cardinal Numero;
    const TypeCours* const Contenu;
    const TypePlage Plage;
    // The weeks in which it is directly in the way of what touches it there: other rules leave it out then.
    TypeDomaine Genant;

    // Worked out when first asked.
    bool EstProtege() const;  // against the connected user
    const TAssociationCardinalDomaine& Sites() const;

private:
    mutable std::optional<bool> FProtege;
    mutable std::optional<TAssociationCardinalDomaine> FSites;
};

// How it competes for one resource. Several relations give several, unless they count as one course.
struct TypeCousinage {
    TypeCousin* Cousin = nullptr;
    TypeGenreRessource Genre = {};  // of the resource through which it does
    TypeDomaine Domaine;

    // The weeks that count against a course there.
    TypeDomaine DomainePour(const TypePlage& APlage) const {
        return Cousin->Genant.EstVide() || !Cousin->Plage.Touche(APlage) ? Domaine : Domaine - Cousin->Genant;
    }
};
using TypeCousinages = std::vector<TypeCousinage>;

struct TRessourceEvaluee {
    Cardinal Numero = 0;
    const TypeRessource* Contenu = nullptr;
    TableauCardinal Relations;  // with the course; several for a room group
    TypeDomaine DomainePresence;

    TypeCousinages Cousinages;       // in the evaluated weeks, by day, place and course
    std::vector<std::size_t> Jours;  // where each day begins among them, and the end
    TDomaineDynArray Synchrones;     // of a room group, the weeks of each of its rooms that the course itself takes

    TypeGenreRessource Genre() const { return Contenu->Genre; }
    bool EstGroupeSalles() const { return Genre() == Salle && Contenu->NombreSalles > 1; }
    std::span<const TypeCousinage> DuJour(Integer AJour) const {
        const std::size_t* jour = &Jours[std::size_t(AJour)];
        return {Cousinages.data() + jour[0], Cousinages.data() + jour[1]};
    }
};

struct TypeOptionsContexte {
    TypeDomaine Domaine = DomaineAnnee;  // the weeks to evaluate
    Integer Duree = 0;                   // 0 for the course's own
    bool ProtegerFilsVerrouilles = false;
    TypeDomaine DomaineSelfGenantFixe;  // the weeks in which the course's present place counts as taken
    TPlacementsTemporaires Placements = {};
};

class TContexteEval {
public:
    TContexteEval(TypeCoursEvalue ACours, TypeOptionsContexte AOptions);
    TContexteEval(const TContexteEval&) = delete;

    const TypeOptionsContexte Options;
    const TypeGrille Grille;
    const TypeCoursEvalue Cours;
    const TypeDomaine Domaine;
    const Integer Duree;
    // Weeks that were asked for though the course can't take them: all its resources take part.
    const TypeDomaine HorsPotentiel;

    const std::vector<TRessourceEvaluee>& Ressources() const { return FRessources; }
    TypePlage Plage(TypeCoordGrille ACoord) const { return {ACoord, Duree}; }
    // The evaluated weeks, but for those in which the course takes place without the resource.
    TypeDomaine DomaineRessource(const TRessourceEvaluee& ARessource) const {
        return Domaine - (Cours.Contenu.DomainePotentiel - ARessource.DomainePresence);
    }

    // Of the course, with their weeks; none while the establishment doesn't look after sites.
    const TAssociationCardinalDomaine& Sites() const { return FSites; }
    // Where another course counts as placed.
    TAssociationCardinalDomaine GetPlacements(Cardinal ANumero, const TypeCours& ACours) const {
        return Options.Placements.GetPlacements(ANumero, ACours);
    }
    // The courses that are directly in the way at a place, by their numbers.
    TypeNumerosEtDomaines GetGenantsDirects(TypeCoordGrille ACoord) const;

    // What the resource does in the other weeks of the year; the course itself comes apart.
    struct TypeHorsDomaine {
        TypeCousinages Cousinages;
        TypeCousinages SoiMeme;
    };
    TypeHorsDomaine HorsDomaine(const TRessourceEvaluee& ARessource) const;

private:
    void CreerRessources();
    void ChercherCousins(TRessourceEvaluee& ARessource);
    void RangerParJour(TypeCousinages& ACousinages, std::vector<std::size_t>& AJours) const;
    void AjouterCousinage(TypeCousinages& ACousinages, Cardinal ANumero, const TypeCours& ACours, Integer APlace,
                          TypeGenreRessource AGenre, TypeDomaine ADomaine) const;
    // The rooms that the course itself takes, and its present place where that counts as taken.
    void AjouterSoiMeme(TRessourceEvaluee& ARessource, const TypeEnsembleCardinal& ACousines,
                        TypeDomaine ADomaine) const;
    // Of other courses, at their places, in these weeks.
    void AjouterCousinages(TypeCousinages& ACousinages, const TypeEnsembleCardinal& ACousines,
                           TypeDomaine ADomaine) const;
    bool EstObstacle(Cardinal ANumero, const TypeCours& ACours) const;
    // For a parent course, its children do.
    bool OccupeSaPlace() const { return EstEtatPlace(Cours.Contenu.Etat) && Cours.Contenu.ParenteCours != CoursPere; }

    TypeEnsembleCardinal FFils;  // of a parent course
    TAssociationCardinalDomaine FSites;
    std::vector<TRessourceEvaluee> FRessources;
    mutable std::deque<TypeCousin> FCousins;
    mutable std::unordered_map<UInt64, TypeCousin*> FCousinsParPlace;
};
