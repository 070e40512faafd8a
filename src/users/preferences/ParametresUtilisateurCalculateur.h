/*
 * Groups the choices that govern the placing of courses, and stores them as one block in a fixed
 * order. Calling code asks LeVerrouillageEstActif instead of comparing the permission itself.
 */
#pragma once
// How a user wants courses to be placed.
#include "objects/values/courses/Type_PonderationsCalculateur.h"
#include "users/preferences/FluxPreferences.h"

ENUMERATION(TypeAutorisationModifCoursVerrouilles, AMC_Jamais, AMC_EnMonoSelection, AMC_Toujours)

struct TParametresUtilisateurCalculateur : TPreferences {
    using TPreferences::TPreferences;

    Preference<Boolean> PlacementSurJourFerie{*this, false, {.Cle = u"PlacementSurJourFerie"}};
    Preference<Boolean> FractionnerCoursFixes{*this, false};
    Preference<TypePonderationsCalculateur> PonderationsCalculateur{*this, PonderationsCalculateurParDefaut};
    Preference<TypeAutorisationModifCoursVerrouilles> AutorisationModifCoursVerrouilles{
        *this, AMC_EnMonoSelection, {.Cle = u"AutorisationModifCoursVerrouilles"}};

    // Whether a lock holds, with one course selected or with several.
    bool LeVerrouillageEstActif(bool AEnMonoSelection) const {
        // AMC_Jamais keeps the lock in both cases and AMC_Toujours lifts it in both.
        // AMC_EnMonoSelection lifts it for one course and keeps it for several.
        return AEnMonoSelection ? AutorisationModifCoursVerrouilles == AMC_Jamais
                                : AutorisationModifCoursVerrouilles != AMC_Toujours;
    }

    // Streams since 10.0.0 hold the fields in this order.
    void Serialiser(TFluxPreferences& AFlux) {
        AFlux(PlacementSurJourFerie, FractionnerCoursFixes, PonderationsCalculateur, AutorisationModifCoursVerrouilles);
    }
};
