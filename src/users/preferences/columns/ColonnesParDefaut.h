#pragma once
// The default columns of the lists of courses, guardians and absences.
#include "users/preferences/columns/ColonneHelper.h"

extern const TColonneHelper TColonneCoursHelper, TColonneCoursNonPlacesHelper, TColonneCoursImpressionHelper;
extern const TColonneHelper TColonneCoursAbsenceHelper, TColonneCoursImpressionPourAbsencesHelper;
extern const TColonneHelper TColonneParentsHelper;
extern const TColonneHelper TColonneCoursManquesHelper, TColonneAbsenceEleveHelper, TColonneGrilleAbsenceEleveHelper;
