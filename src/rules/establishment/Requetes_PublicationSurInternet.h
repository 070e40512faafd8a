#pragma once
// The settings of the web site that also depend on what the planning manages.
#include "objects/values/web/Type_GenreAffichageCouleurCours.h"
#include "objects/values/web/Type_HttpEspace.h"
#include "objects/values/web/Type_HttpOngletInternet.h"
#include "rules/RequetesXi.h"

class TRequetesPublicationSurInternet : public TRequetesXi {
public:
    using TRequetesXi::TRequetesXi;

    // Of the category with that ident. Without sites, the subject stands in for the site.
    TypeGenreAffichageCouleurCours GenreCouleurDuNoeud(Cardinal AIdentCategorie) const;
    TypeGenreAffichageCouleurCours GenreCouleurDeLaRessourceHttp(Cardinal AGenreRessource) const;
    // The students' space, and those tabs, need a planning that manages students.
    bool EspaceEstPublie(TypeHttpEspace AEspace) const;
    static constexpr Ensemble<TypeHttpOngletInternet> OngletsGestionParEleves() {
        return {OngletInternetEtudiants, OngletInternetSaisieAbsence, OngletInternetReleveAbsence,
                OngletInternetAbsences};
    }
};
