#include "calculator/SupDiagno.h"

#include "objects/tables/courses/TableSy_Cours.h"

TypeDomaine TDiagnostic::DomaineParDiagnostics(Integer APlace, TypeDiagnostics ARaisons, TypeDomaine ADomaine) const {
    TypeDomaine semaines;
    for (const TypeDiagnosticAPlace& diagnostic : FDiagnostics.ALaPlace(APlace)) {
        if (ARaisons.Contient(diagnostic.Cause) && Concerne(diagnostic))
            semaines.AjouterDomaine(diagnostic.Domaine);
    }
    return semaines * ADomaine;
}

TypeDiagnostics TDiagnostic::DiagnosticsParDomaine(Integer APlace, TypeDomaine ADomaine) const {
    TypeDiagnostics causes;
    for (const TypeDiagnosticAPlace& diagnostic : FDiagnostics.ALaPlace(APlace)) {
        if (!diagnostic.Domaine.EstDisjoint(ADomaine) && Concerne(diagnostic))
            causes += diagnostic.Cause;
    }
    return causes;
}

void TDiagnostic::Fusionner(TTableauDomaine& ATableDomaine) const {
    for (Integer place = 0; place < ATableDomaine.GetCount(); ++place)
        ATableDomaine.Ajouter(DomaineProbleme(place), {Cardinal(place)});
}

bool TDiagnostic::Concerne(const TypeDiagnosticAPlace& ADiagnostic) const {
    switch (FCote) {
        case Cours:
            return !ADiagnostic.NumeroRessource;
        case Ressources:
            return ADiagnostic.NumeroRessource;
        case RessourcesSansSalle:
            return ADiagnostic.NumeroRessource && ADiagnostic.Genre != Salle;
        case UneRessource:
            return ADiagnostic.NumeroRessource == FRessource && ADiagnostic.NumeroRelationCours == FRelation;
        default:
            return true;
    }
}

void TDiagnostics::Initialiser(const TypeCours& ACours, Integer ANombrePlaces) {
    FPlaces.resize(std::size_t(ANombrePlaces));
    for (auto& place : FPlaces)
        place.clear();
    FEstPere = ACours.ParenteCours == CoursPere;
    FDomaineCours = ACours.DomaineCours;
    FDomainePotentiel = ACours.DomainePotentiel;
}

void TDiagnostics::Ajouter(Integer APlace, const TypeDiagnosticAPlace& ADiagnostic) {
    if (std::size_t(APlace) >= FPlaces.size() || ADiagnostic.Cause == DAucune || ADiagnostic.Domaine == TypeDomaine())
        return;
    FPlaces[std::size_t(APlace)].push_back(ADiagnostic);
    if (FEstPere)
        FPlaces[std::size_t(APlace)].back().NumeroRelationCours = 0;
}

const std::vector<TypeDiagnosticAPlace>& TDiagnostics::ALaPlace(Integer APlace) const {
    static const std::vector<TypeDiagnosticAPlace> aucun;
    return std::size_t(APlace) < FPlaces.size() ? FPlaces[std::size_t(APlace)] : aucun;
}

TypeDomaine TDiagnostics::FiltreDomaine(TypeDomaine ADomaine, TypeGenreDomaine AGenreDomaine) const {
    switch (AGenreDomaine) {
        case DHorsDomaineCours:
            return ADomaine - FDomaineCours;
        case DDomaineCours:
            return ADomaine * FDomaineCours;
        case DDomainePotentiel:
            return ADomaine * FDomainePotentiel;
        default:
            return ADomaine;
    }
}

TypeDomaine TDiagnostics::DomaineUnePlaceLibre(TypeDomaine ADomaineFiltre, TypeGenreDomaine AGenreDomaine) const {
    constexpr TypeDiagnostics raisons = DiagnosticsBloquants + DiagnosticsFeries;
    TypeDomaine libres;
    for (Integer place = 0; place < Integer(FPlaces.size()); ++place) {
        TypeDomaine prises =
            Cours().DomaineParDiagnostics(place, raisons) + RessourcesSansSalle().DomaineParDiagnostics(place, raisons);
        libres.AjouterDomaine(ADomaineFiltre - prises);
    }
    return FiltreDomaine(libres, AGenreDomaine);
}
