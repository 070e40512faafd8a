#include "calculator/constraints/ContrainteSeuil.h"

namespace {

class TContrainteSeuil : public TContrainte {
public:
    TContrainteSeuil(const TContexteEval& AContexte, const TRessourceEvaluee& ARessource, const TypeSeuil& ASeuil,
                     Integer AMaximum, const TypeEnsembleCardinal* AMatieres)
        : TContrainte(AContexte, &ARessource),
          FRegle(ASeuil),
          FSeuil(ASeuil.SansAutreCours ? 0 : std::max(AMaximum - AContexte.Duree, 0)),
          FApports(std::size_t(AContexte.Grille.NbJours)),
          FSommes(ASeuil.Perimetre == TypeSeuil::LeJour ? FApports.size() : 1),
          FDepassements(FSommes.size()) {
        for (const TypeCousinage& cousinage : ARessource.Cousinages) {
            if (Compte(cousinage, AMatieres))
                Ajouter(cousinage);
        }
        for (std::size_t jour = 0; jour < FApports.size(); ++jour) {
            for (const TypeCousinage& apport : FApports[jour]) {
                for (Cardinal semaine : apport.Domaine)
                    FSommes[Perimetre(jour)][semaine] += apport.Cousin->Plage.Duree;
            }
        }
        for (std::size_t i = 0; i < FSommes.size(); ++i) {
            for (Cardinal semaine : AContexte.Domaine) {
                if (FSommes[i][semaine] > FSeuil)
                    FDepassements[i].AjouterSemaine(semaine);
            }
        }
    }

    void Diagnostiquer(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) const override {
        std::size_t perimetre = Perimetre(std::size_t(ACoord.Jour));
        TypeDomaine depassement = FDepassements[perimetre];
        if (depassement.EstVide())
            return;
        // Without the courses that the place would push away, fewer weeks pass the maximum.
        TypeIntegerParSemaine enMoins;
        TypeDomaine allegees;
        for (const TypeCousinage& apport : FApports[std::size_t(ACoord.Jour)]) {
            if (!apport.Cousin->Plage.Touche(FContexte.Plage(ACoord)))
                continue;
            for (Cardinal semaine : apport.Domaine* apport.Cousin->Genant* depassement) {
                enMoins[semaine] += apport.Cousin->Plage.Duree;
                allegees.AjouterSemaine(semaine);
            }
        }
        for (Cardinal semaine : allegees) {
            if (FSommes[perimetre][semaine] - enMoins[semaine] <= FSeuil)
                depassement.EnleverSemaine(semaine);
        }
        ADiagnostic.Ajouter(this, FRegle.Symptome, depassement);
    }

    TypeNumerosEtDomaines GetGenants(TypeCoordGrille ACoord, TypeDiagnostic) const override {
        TypeNumerosEtDomaines genants;
        for (std::size_t jour = 0; jour < FApports.size(); ++jour) {
            if (FRegle.Perimetre == TypeSeuil::LeJour && jour != std::size_t(ACoord.Jour))
                continue;
            for (const TypeCousinage& apport : FApports[jour]) {
                if (TypeDomaine semaines = apport.DomainePour(FContexte.Plage(ACoord)); !semaines.EstVide())
                    genants.push_back({apport.Cousin->Numero, semaines, apport.Cousin->Plage.Duree});
            }
        }
        return genants;
    }

    // The courses of the same day weigh as much as one on each day of the week would, those of the day before and of the next
    // day once.
    void Valoriser(TypeCoordGrille ACoord, TValeurPlace& AValeur) const override {
        Integer poids = AValeur.Ponderations[RegroupementMatiere];
        if (!FRegle.AvecRepulsion || poids <= 0)
            return;
        for (Integer ecart : {-1, 0, 1}) {
            std::size_t jour = std::size_t(ACoord.Jour + ecart);
            if (jour >= FApports.size())
                continue;
            for (const TypeCousinage& apport : FApports[jour])
                AValeur.Ajouter(poids, apport.Cousin->Plage.Duree * (ecart ? 1 : FContexte.Grille.NbJours),
                                apport.DomainePour(FContexte.Plage(ACoord)));
        }
    }

private:
    std::size_t Perimetre(std::size_t AJour) const { return FSommes.size() == 1 ? 0 : AJour; }

    bool Compte(const TypeCousinage& ACousinage, const TypeEnsembleCardinal* AMatieres) const {
        if (AMatieres && !AMatieres->Contains(ACousinage.Cousin->Contenu->NumeroMatiere))
            return false;
        // The parts of a class are taught side by side: their hours aren't the class's.
        return FRegle.SansAutreCours || FRessource->Genre() != Classe || ACousinage.Genre == Classe;
    }

    // The cousinages of one course follow each other.
    void Ajouter(const TypeCousinage& ACousinage) {
        TypeCousinages& duJour = FApports[std::size_t(ACousinage.Cousin->Plage.Debut.Jour)];
        if (!duJour.empty() && duJour.back().Cousin == ACousinage.Cousin)
            duJour.back().Domaine.AjouterDomaine(ACousinage.Domaine);
        else
            duJour.push_back(ACousinage);
    }

    const TypeSeuil& FRegle;
    const Integer FSeuil;
    std::vector<TypeCousinages> FApports;        // by day
    std::vector<TypeIntegerParSemaine> FSommes;  // of a day, or of the whole week
    TDomaineDynArray FDepassements;
};

}  // namespace

void ContrainteSeuil::GenererSeuils(const TMetaContrainte& ARegle, const TContexteEval& AContexte,
                                    TContraintes& AContraintes) {
    const TypeSeuil& seuil = static_cast<const ContrainteSeuil&>(ARegle).Seuil;
    TypeEnsembleCardinal matieres;
    if (seuil.Matieres)
        matieres = seuil.Matieres(AContexte);
    if (seuil.Matieres && !matieres.Count())
        return;
    for (const TRessourceEvaluee& ressource : AContexte.Ressources()) {
        Integer maximum = seuil.Genres.Contient(ressource.Genre()) ? seuil.Maximum(AContexte, *ressource.Contenu) : 0;
        if (maximum > 0)
            AContraintes.push_back(std::make_unique<TContrainteSeuil>(AContexte, ressource, seuil, maximum,
                                                                      seuil.Matieres ? &matieres : nullptr));
    }
}
