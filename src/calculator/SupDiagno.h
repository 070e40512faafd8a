#pragma once
// What an evaluation found against each place of the grid, of the course itself and of each of its resources, with the
// weeks. Whoever asks for an evaluation owns one, and a new evaluation replaces what it holds.
//
//     diagnostics.Tous().DomaineBloquant(place)              weeks in which something blocks the place
//     diagnostics.Ressource(salle, relation).DomaineParDiagnostics(place, {DOccupe})
#include "calculator/Type_Diagnostic.h"
#include "objects/values/Type_GenreRessource.h"
#include "rules/grids/TableauDomaine.h"
#include "serialisation/values/Domaine.h"

struct TypeCours;

ENUMERATION(TypeGenreDomaine, DToutDomaine, DHorsDomaineCours, DDomaineCours, DDomainePotentiel)

struct TypeDiagnosticAPlace {
    TypeDiagnostic Cause = DAucune;
    TypeGenreRessource Genre = {};
    Cardinal NumeroRessource = 0;  // 0 for the course itself
    Cardinal NumeroRelationCours = 0;
    TypeDomaine Domaine;
};

// One side of the diagnostics. It lasts as long as they do, and a place that they don't have has none.
class TDiagnostic {
public:
    TypeDomaine DomaineTolere(Integer APlace) const { return DomaineParDiagnostics(APlace, DiagnosticsToleres); }
    TypeDomaine DomaineFerie(Integer APlace) const { return DomaineParDiagnostics(APlace, DiagnosticsFeries); }
    TypeDomaine DomaineBloquant(Integer APlace) const { return DomaineParDiagnostics(APlace, DiagnosticsBloquants); }
    TypeDomaine DomaineProbleme(Integer APlace) const {
        return DomaineParDiagnostics(APlace, TypeDiagnostics::Tout() - DiagnosticsPreferences);
    }
    TypeDomaine DomaineParDiagnostics(Integer APlace, TypeDiagnostics ARaisons,
                                      TypeDomaine ADomaine = DomaineAnnee) const;
    TypeDiagnostics DiagnosticsParDomaine(Integer APlace, TypeDomaine ADomaine) const;
    // Adds the weeks with a problem to those of each place.
    void Fusionner(TTableauDomaine& ATableDomaine) const;

private:
    friend class TDiagnostics;
    enum Cote { Cours, Ressources, RessourcesSansSalle, Tous, UneRessource };

    TDiagnostic(const class TDiagnostics& ADiagnostics, Cote ACote, Cardinal ARessource = 0, Cardinal ARelation = 0)
        : FDiagnostics(ADiagnostics), FCote(ACote), FRessource(ARessource), FRelation(ARelation) {}
    bool Concerne(const TypeDiagnosticAPlace& ADiagnostic) const;

    const TDiagnostics& FDiagnostics;
    Cote FCote;
    Cardinal FRessource, FRelation;
};

class TDiagnostics {
public:
    // The relations of a parent course stand for those of its children, which don't tell them apart.
    void Initialiser(const TypeCours& ACours, Integer ANombrePlaces);
    void Ajouter(Integer APlace, const TypeDiagnosticAPlace& ADiagnostic);

    const std::vector<TypeDiagnosticAPlace>& ALaPlace(Integer APlace) const;
    TDiagnostic Cours() const { return {*this, TDiagnostic::Cours}; }
    TDiagnostic Ressources() const { return {*this, TDiagnostic::Ressources}; }
    TDiagnostic RessourcesSansSalle() const { return {*this, TDiagnostic::RessourcesSansSalle}; }
    TDiagnostic Tous() const { return {*this, TDiagnostic::Tous}; }
    TDiagnostic Ressource(Cardinal ARessource, Cardinal ARelation) const {
        return {*this, TDiagnostic::UneRessource, ARessource, FEstPere ? 0 : ARelation};
    }

    // Within the weeks that the course has, or may take.
    TypeDomaine FiltreDomaine(TypeDomaine ADomaine, TypeGenreDomaine AGenreDomaine) const;
    TypeDomaine DomaineTolereCours(Integer APlace, TypeGenreDomaine AGenreDomaine) const {
        return FiltreDomaine(Tous().DomaineTolere(APlace), AGenreDomaine);
    }
    TypeDomaine DomaineFerieCours(Integer APlace, TypeGenreDomaine AGenreDomaine) const {
        return FiltreDomaine(Tous().DomaineFerie(APlace), AGenreDomaine);
    }
    TypeDomaine DomaineBloquantCours(Integer APlace, TypeGenreDomaine AGenreDomaine) const {
        return FiltreDomaine(Tous().DomaineBloquant(APlace), AGenreDomaine);
    }
    // The weeks in which some place is left, whatever the rooms.
    TypeDomaine DomaineUnePlaceLibre(TypeDomaine ADomaineFiltre, TypeGenreDomaine AGenreDomaine) const;

private:
    std::vector<std::vector<TypeDiagnosticAPlace>> FPlaces;
    bool FEstPere = false;
    TypeDomaine FDomaineCours, FDomainePotentiel;
};
