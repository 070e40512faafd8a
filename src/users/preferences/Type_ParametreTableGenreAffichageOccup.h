#pragma once
// Over which dates services are counted, and how the occupation of each kind of resource is shown.
#include "users/preferences/FluxPreferences.h"

struct TypeDateService {
    TDateTime DateDebutService, DateFinService;  // 0 for the whole year

    void Serialiser(TFluxPreferences& AFlux) { AFlux(DateDebutService, DateFinService); }
    bool operator==(const TypeDateService&) const = default;
};
using TypeTableDateService = std::array<TypeDateService, 4>;

ENUMERATION(TypeGenreOccupation, GOccup_Professeur, GOccup_Groupe, GOccup_Classe, GOccup_Salle)
ENUMERATION(TypeAffichageOccupation, AOccup_Volume, AOccup_Taux, AOccup_Duree)
using TypeParametreTableGenreAffichageOccup = Tableau<TypeGenreOccupation, TypeAffichageOccupation>;
