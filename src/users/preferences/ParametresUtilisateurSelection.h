#pragma once
// What a user has chosen in the windows where he picks something.
#include "objects/values/resources/Type_GenreDisponibilite.h"
#include "users/preferences/FluxPreferences.h"

struct TParametresUtilisateurFenetresSelection : TPreferences {
    using TPreferences::TPreferences;

    // Offer only the course types that go with the course's curriculum.
    Preference<Boolean> UniquementTypesCompatibles{*this, false};

    void Serialiser(TFluxPreferences& AFlux) {
        if (AFlux.Depuis({10, 0, 0}))
            AFlux(UniquementTypesCompatibles);
    }
};

struct TParametresUtilisateurSelectionTri : TPreferences {
    using TPreferences::TPreferences;

    Preference<Cardinal> RangTri1SelectionMatiere{*this, 0};
    Preference<Cardinal> RangTri2SelectionMatiere{*this, 0};

    void Serialiser(TFluxPreferences& AFlux) { AFlux(RangTri1SelectionMatiere, RangTri2SelectionMatiere); }
};

struct TParametreVoeuxEtIndispo : TPreferences {
    using TPreferences::TPreferences;

    Preference<TypeGenreDisponibilite> GenreAffectationDispo{*this, GRDisponibilite};

    void Serialiser(TFluxPreferences& AFlux) { AFlux(GenreAffectationDispo); }
};
