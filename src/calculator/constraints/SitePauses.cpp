// Where sites change on pauses only: between a course and the nearest one before or after it, on another site, there is one.
#include "calculator/constraints/Sites.h"

namespace {

class TContrainteSitePauses : public TContrainte {
public:
    static bool Concerne(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource) {
        return ParametresSite().GestionSurPauses() && ChangeDeSite(AContexte, ARessource);
    }

    TContrainteSitePauses(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource)
        : TContrainte(AContexte, ARessource), FVoisins(std::size_t(AContexte.Grille.NbJours)) {
        for (const TypeCousinage& cousinage : ARessource->Cousinages) {
            TypeVoisin voisin{.Plage = cousinage.Cousin->Plage};
            for (const auto& [site, semaines] : cousinage.Cousin->Sites()) {
                voisin.Domaine.AjouterDomaine(semaines * cousinage.Domaine);
                voisin.SurAutreSite.AjouterDomaine(semaines * cousinage.Domaine -
                                                   SemainesSurUnSeulSite(AContexte.Sites(), site));
            }
            if (!voisin.Domaine.EstVide())
                FVoisins[std::size_t(voisin.Plage.Debut.Jour)].push_back(voisin);
        }
    }

    void Diagnostiquer(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) const override {
        TypePlage plage = FContexte.Plage(ACoord);
        std::vector<TypeVoisinage> apres, avant;
        for (const TypeVoisin& voisin : FVoisins[std::size_t(ACoord.Jour)]) {
            if (voisin.Plage.Debut.Horaire >= plage.Fin())
                apres.push_back({voisin.Plage.Debut.Horaire - plage.Fin(), &voisin});
            else if (voisin.Plage.Fin() <= plage.Debut.Horaire)
                avant.push_back({plage.Debut.Horaire - voisin.Plage.Fin(), &voisin});
        }
        auto pauseApres = [&](Integer AEcart) { return AvecPause(plage.Fin(), plage.Fin() + AEcart); };
        auto pauseAvant = [&](Integer AEcart) { return AvecPause(plage.Debut.Horaire - AEcart, plage.Debut.Horaire); };
        ADiagnostic.Ajouter(
            this, DSitesHeureTransition,
            (SansPause(std::move(apres), pauseApres) + SansPause(std::move(avant), pauseAvant)) * FContexte.Domaine);
    }

private:
    struct TypeVoisin {
        TypePlage Plage;
        TypeDomaine Domaine;
        TypeDomaine SurAutreSite;
    };
    struct TypeVoisinage {
        Integer Ecart;
        const TypeVoisin* Voisin;
    };

    // The weeks whose nearest neighbour is on another site, with no pause in between. Of two as near, that one counts.
    static TypeDomaine SansPause(std::vector<TypeVoisinage> AVoisinages, auto AAvecPause) {
        std::ranges::sort(AVoisinages, {}, &TypeVoisinage::Ecart);
        TypeDomaine refusees, vues, vuesDeCetEcart;
        for (std::size_t i = 0; i < AVoisinages.size(); ++i) {
            const auto& [ecart, voisin] = AVoisinages[i];
            if (i && ecart != AVoisinages[i - 1].Ecart)
                vues.AjouterDomaine(vuesDeCetEcart);
            vuesDeCetEcart.AjouterDomaine(voisin->Domaine);
            if (!AAvecPause(ecart))
                refusees.AjouterDomaine(voisin->SurAutreSite - vues);
        }
        return refusees;
    }

    static bool AvecPause(Integer ADebut, Integer AFin) {
        return std::ranges::any_of(ParametresSite().Pauses, [&](const auto& A) {
            return A.Activation && A.Position >= ADebut && A.Position <= AFin;
        });
    }

    std::vector<std::vector<TypeVoisin>> FVoisins;  // by day
};

}  // namespace

extern const TMetaContrainte SitePauses;
const TMetaContrainte SitePauses = Regle<TContrainteSitePauses>;
