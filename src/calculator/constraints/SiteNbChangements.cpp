// How often somebody may go from one site to another in a day.
#include "calculator/constraints/Sites.h"

namespace {

class TContrainteSiteNbChangements : public TContrainte {
public:
    static bool Concerne(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource) {
        return ChangeDeSite(AContexte, ARessource) && Maximum(*ARessource) < AContexte.Grille.NbHoraires;
    }

    TContrainteSiteNbChangements(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource)
        : TContrainte(AContexte, ARessource) {
        for (const auto& [site, semaines] : AContexte.Sites())
            FDomaineAvecSite.AjouterDomaine(semaines);
    }

    void Diagnostiquer(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) const override {
        TypeDomaine refusees;
        for (Cardinal semaine : SemainesSurPlusieursSites(ACoord)) {
            if (Changements(ACoord, semaine) > Maximum(*FRessource))
                refusees.AjouterSemaine(semaine);
        }
        ADiagnostic.Ajouter(this, DSitesNbTransitions, refusees);
    }

private:
    static constexpr Cardinal PlusieursSites = ~Cardinal(0);

    static Integer Maximum(const TRessourceEvaluee& ARessource) {
        return ParametresSite().MaxChangementsSite(ARessource.Genre());
    }

    // The courses that stay when this one takes the place.
    void ParcourirAutres(TypeCoordGrille ACoord, auto ARappel) const {
        for (const TypeCousinage& cousinage : FRessource->DuJour(ACoord.Jour)) {
            if (!cousinage.Cousin->Plage.Touche(FContexte.Plage(ACoord)))
                ARappel(cousinage);
        }
    }

    // The others need no closer look.
    TypeDomaine SemainesSurPlusieursSites(TypeCoordGrille ACoord) const {
        TypeDomaine semaines;
        ParcourirAutres(ACoord, [&](const TypeCousinage& A) {
            for (const auto& [site, domaine] : A.Cousin->Sites())
                semaines.AjouterDomaine(domaine * A.Domaine - SemainesSurUnSeulSite(FContexte.Sites(), site));
        });
        return semaines * FDomaineAvecSite * FContexte.Domaine;
    }

    Integer Changements(TypeCoordGrille ACoord, Cardinal ASemaine) const {
        TableauCardinal sites(std::size_t(FContexte.Grille.NbHoraires));
        auto occuper = [&](Integer AHoraire, const TAssociationCardinalDomaine& ASites) {
            Cardinal& occupant = sites[std::size_t(AHoraire)];
            for (const auto& [site, domaine] : ASites) {
                if (domaine.Contient(ASemaine))
                    occupant = !occupant || occupant == site ? site : PlusieursSites;
            }
        };
        occuper(ACoord.Horaire, FContexte.Sites());
        ParcourirAutres(ACoord, [&](const TypeCousinage& A) {
            const TypePlage& plage = A.Cousin->Plage;
            for (Integer horaire = plage.Debut.Horaire;
                 A.Domaine.Contient(ASemaine) && horaire < std::min(plage.Fin(), FContexte.Grille.NbHoraires);
                 ++horaire)
                occuper(horaire, A.Cousin->Sites());
        });

        std::erase(sites, Cardinal(0));
        Integer etapes = Integer(std::unique(sites.begin(), sites.end()) - sites.begin());
        return std::max(etapes - 1, 0);
    }

    TypeDomaine FDomaineAvecSite;
};

}  // namespace

extern const TMetaContrainte SiteNbChangements;
const TMetaContrainte SiteNbChangements = Regle<TContrainteSiteNbChangements>;
