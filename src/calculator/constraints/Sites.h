#pragma once
// What the rules about sites share. They concern who goes from one course to the next, when the establishment looks after
// sites and the course has one.
#include "calculator/engine/Contrainte.h"
#include "objects/parameters/ParametresSy_Site.h"
#include "rules/courses/Requetes_Sites.h"

inline const TParametresSite& ParametresSite() {
    return BaseXiSy().Parametres<TParametresSite>();
}

inline bool ChangeDeSite(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource) {
    return ARessource && GenresAvecHoraires.Contient(ARessource->Genre()) && AContexte.Sites().GetNombre();
}

// Calls back with each pair of different sites of the other course and of this one, and their weeks.
void ParcourirPairesDeSites(const TContexteEval& AContexte, const TypeCousinage& ACousinage, auto ARappel) {
    for (const auto& [autreSite, semaines] : ACousinage.Cousin->Sites()) {
        for (const auto& [site, semainesDuCours] : AContexte.Sites()) {
            TypeDomaine autres = semaines * ACousinage.Domaine;
            if (site != autreSite && !autres.EstVide())
                ARappel(autreSite, autres, site, semainesDuCours);
        }
    }
}

// The weeks that a course spends on that site alone.
inline TypeDomaine SemainesSurUnSeulSite(const TAssociationCardinalDomaine& ASites, Cardinal ASite) {
    TypeDomaine semaines = ASites.GetValeur(ASite);
    for (const auto& [site, domaine] : ASites) {
        if (site != ASite)
            semaines.EnleverDomaine(domaine);
    }
    return semaines;
}
