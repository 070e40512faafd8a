// Time to go from one site to another between two courses of a day.
#include "calculator/constraints/Sites.h"

namespace {

class TContrainteSiteTrajet : public TContrainteParGenants<DSitesDureeTrajet> {
public:
    static bool Concerne(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource) {
        return ChangeDeSite(AContexte, ARessource);
    }

    TContrainteSiteTrajet(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource)
        : TContrainteParGenants(AContexte, ARessource), FTrajets(std::size_t(AContexte.Grille.NbJours)) {
        auto duree = [](Cardinal ADepart, Cardinal AArrivee) {
            TypeDureeTrajet trajet = TRequetesSites().DureeTrajetEntreSites(ADepart, AArrivee);
            return trajet.Genre == TrajetEnPlaces ? trajet.Valeur : 0;
        };
        for (const TypeCousinage& cousinage : ARessource->Cousinages) {
            ParcourirPairesDeSites(AContexte, cousinage,
                                   [&](Cardinal AAutreSite, TypeDomaine AAutres, Cardinal ASite, TypeDomaine A) {
                                       TypeTrajet trajet{cousinage.Cousin, AAutres * A, duree(ASite, AAutreSite),
                                                         duree(AAutreSite, ASite)};
                                       if (!trajet.Domaine.EstVide() && (trajet.Avant || trajet.Apres))
                                           FTrajets[std::size_t(cousinage.Cousin->Plage.Debut.Jour)].push_back(trajet);
                                   });
        }
    }

    TypeNumerosEtDomaines GetGenants(TypeCoordGrille ACoord, TypeDiagnostic) const override {
        TypePlage plage = FContexte.Plage(ACoord);
        TypeNumerosEtDomaines genants;
        for (const TypeTrajet& trajet : FTrajets[std::size_t(ACoord.Jour)]) {
            Integer avant = trajet.Cousin->Plage.Debut.Horaire - plage.Fin();
            Integer apres = plage.Debut.Horaire - trajet.Cousin->Plage.Fin();
            if ((avant >= 0 && avant < trajet.Avant) || (apres >= 0 && apres < trajet.Apres))
                genants.push_back({trajet.Cousin->Numero, trajet.Domaine, 1});
        }
        return genants;
    }

private:
    // With several sites in a week, the longest way decides: each forbids its own places.
    struct TypeTrajet {
        const TypeCousin* Cousin;
        TypeDomaine Domaine;
        Integer Avant, Apres;  // in places, when the course comes before the other one, and after it
    };
    std::vector<std::vector<TypeTrajet>> FTrajets;  // by day
};

}  // namespace

extern const TMetaContrainte SiteTrajet;
const TMetaContrainte SiteTrajet = Regle<TContrainteSiteTrajet>;
