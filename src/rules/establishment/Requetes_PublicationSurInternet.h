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

    // The students' spaces, and some tabs, need a planning that manages students: whoever asks whether something is
    // published asks here. The home page counts as a space.
    bool EspaceEstPublie(TypeHttpEspace AEspace) const;
    bool OngletEstPublie(TypeHttpEspace AEspace, Cardinal AOnglet, Cardinal ASousOnglet) const;
    bool AvecEleves() const;
    bool EspaceEstGere(Cardinal AEspace) const;
    bool OngletEstGere(Cardinal AOnglet) const;
    static constexpr TypeHttpOngletsInternet OngletsGestionParEleves() {
        return {OngletInternetEtudiants, OngletInternetSaisieAbsence, OngletInternetReleveAbsence,
                OngletInternetAbsences};
    }
};
