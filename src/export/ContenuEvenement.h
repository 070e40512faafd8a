#pragma once
// The words of a calendar's event: what a rendering tells of one session, held or cancelled. They aren't escaped yet.
#include "export/RenduCours.h"
#include "foundation/containers/EnsembleTrie.h"
#include "objects/values/Type_ParametreAffichage.h"

struct TypeContenuEvenement {
    Cardinal Numero = 0;  // of a course or of a cancellation
    bool EstAnnulation = false;
    Cardinal Matiere = 0;  // as the calendar's owner sees it
    TypeEnsembleCardinal Ressources = {};
    TypeEnsembleCardinal Sites = {};
    TypeParametresAffichage ParametresAffichage = {};  // of classes and parts

    // The items in the rendering's order, on one line, without rooms, sites and that teacher.
    Chaine Resume(const TRenduCoursSy& ARendu, Cardinal AProfesseurExclu) const;
    Chaine Lieu(const TRenduCoursSy& ARendu) const;
    // A line for each item, behind its label.
    Chaine Description(const TRenduCoursSy& ARendu) const;
};
