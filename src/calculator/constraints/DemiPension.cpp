// A course that touches the lunch period leaves time for lunch in it.
#include "calculator/engine/Contrainte.h"
#include "objects/parameters/ParametresSy_DemiPension.h"

namespace {

class TContrainteDemiPension : public TContrainte {
public:
    static bool Concerne(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource) {
        const auto& parametres = BaseXiSy().Parametres<TParametresDemiPension>();
        if (!ARessource || !parametres.Activation || parametres.Debut >= parametres.Fin)
            return false;
        // A course so long that it would leave no lunch before nor after it is let alone.
        Integer journee = AContexte.Duree + parametres.Duree;
        bool placeAvant = parametres.Fin >= journee;
        bool placeApres = AContexte.Grille.NbHoraires - 1 - parametres.Debut >= journee;
        TypeGenresRessourcesEx genres = parametres.GenresRessources;
        return (placeAvant || placeApres) && genres.Contient(GenreRessourceEnGenreRessourceEx(ARessource->Genre()));
    }

    TContrainteDemiPension(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource)
        : TContrainte(AContexte, ARessource) {
        const auto& parametres = BaseXiSy().Parametres<TParametresDemiPension>();
        FDebut = parametres.Debut;
        FFin = parametres.Fin;
        FDuree = parametres.Duree;
    }

    void Diagnostiquer(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) const override {
        TypePlage plage = FContexte.Plage(ACoord);
        TypePlage service{{ACoord.Jour, FDebut}, FFin - FDebut};
        if (!plage.Touche(service))
            return;
        TDomaineDynArray prises(std::size_t(service.Duree));
        Prendre(prises, plage, DomaineAnnee);
        for (const TypeCousinage& cousinage : FRessource->DuJour(ACoord.Jour))
            Prendre(prises, cousinage.Cousin->Plage, cousinage.DomainePour(plage));
        ADiagnostic.Ajouter(this, DDemiPension, FContexte.DomaineRessource(*FRessource) - SemainesAvecRepas(prises));
    }

private:
    void Prendre(TDomaineDynArray& APrises, const TypePlage& APlage, TypeDomaine ADomaine) const {
        for (Integer horaire = std::max(APlage.Debut.Horaire, FDebut); horaire < std::min(APlage.Fin(), FFin);
             ++horaire)
            APrises[std::size_t(horaire - FDebut)].AjouterDomaine(ADomaine);
    }

    // Those in which so many places are free one after the other.
    TypeDomaine SemainesAvecRepas(const TDomaineDynArray& APrises) const {
        TypeDomaine avecRepas;
        for (std::size_t debut = 0; debut + std::size_t(FDuree) <= APrises.size(); ++debut) {
            TypeDomaine libres = DomaineAnnee;
            for (std::size_t place = debut; place < debut + std::size_t(FDuree); ++place)
                libres.EnleverDomaine(APrises[place]);
            avecRepas.AjouterDomaine(libres);
        }
        return avecRepas;
    }

    Integer FDebut, FFin, FDuree;
};

}  // namespace

extern const TMetaContrainte DemiPension;
const TMetaContrainte DemiPension = Regle<TContrainteDemiPension>;
