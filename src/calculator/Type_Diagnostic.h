#pragma once
// Why a course can't take a place in some weeks, or had better not.
#include "foundation/objects/Description.h"

ENUMERATION(TypeDiagnostic, DAucune, DOccupe, DOccupeVerrouille, DOccupeVerrouilleSouple, DOccupeProtege, DGroupeSature,
            DEspacementCours, DIndispoCours, DIndispoRessource, DVoeuCours, DVoeuRessource, DMatieresIncompatibles,
            DMaxHeureJourMatiere, DMaxHeureHebdoMatiere, DDemiPension, DJourFerie, DMaxHeureJourRessource,
            DMaxHeureHebdoRessource, DHorsGrille, DSitesHeureTransition, DSitesDureeTrajet, DSitesNbTransitions,
            DSitesInterdiction, DSitesIncoherence, DMaxJoursAnnuelsRessource, DMaxJoursTravailles,
            DMaxDemiJoursTravailles, DPauses)
using TypeDiagnostics = Ensemble<TypeDiagnostic>;

// Every other reason forbids the place, but those of the second and third kinds may be overridden.
inline constexpr TypeDiagnostics DiagnosticsPreferences = {DAucune, DVoeuCours, DVoeuRessource};
inline constexpr TypeDiagnostics DiagnosticsToleres = {DIndispoCours,
                                                       DMatieresIncompatibles,
                                                       DMaxHeureJourMatiere,
                                                       DMaxHeureHebdoMatiere,
                                                       DMaxHeureJourRessource,
                                                       DMaxHeureHebdoRessource,
                                                       DMaxJoursAnnuelsRessource,
                                                       DMaxJoursTravailles,
                                                       DMaxDemiJoursTravailles,
                                                       DPauses};
inline constexpr TypeDiagnostics DiagnosticsFeries = {DJourFerie};
inline constexpr TypeDiagnostics DiagnosticsBloquants =
    TypeDiagnostics::Tout() - DiagnosticsPreferences - DiagnosticsToleres - DiagnosticsFeries;
// Other courses are there.
inline constexpr TypeDiagnostics DiagnosticsOccupation = {DOccupe, DOccupeVerrouille, DOccupeVerrouilleSouple,
                                                          DOccupeProtege, DGroupeSature};
