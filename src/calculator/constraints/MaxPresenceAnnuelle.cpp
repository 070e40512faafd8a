// On how many days of the year a teacher may come. Courses in all weeks count, also those that a new one would push away; and
// one week of a course may be refused because of the others.
#include <numeric>

#include "calculator/engine/Contrainte.h"

namespace {

class TContrainteMaxPresenceAnnuelle : public TContrainte {
public:
    static bool Concerne(const TContexteEval&, const TRessourceEvaluee* ARessource) {
        return ARessource && ARessource->Genre() == Professeur && ARessource->Contenu->JoursParAnMaximum > 0;
    }

    TContrainteMaxPresenceAnnuelle(const TContexteEval& AContexte, const TRessourceEvaluee* ARessource)
        : TContrainte(AContexte, ARessource),
          FPresences(std::size_t(AContexte.Grille.NbJours)),
          FSoiMeme(FPresences.size()) {
        auto ajouter = [&](const TypeCousinages& ACousinages) {
            for (const TypeCousinage& cousinage : ACousinages)
                Jour(FPresences, cousinage).AjouterDomaine(cousinage.Domaine);
        };
        TContexteEval::TypeHorsDomaine ailleurs = AContexte.HorsDomaine(*ARessource);
        ajouter(ARessource->Cousinages);
        ajouter(ailleurs.Cousinages);
        ajouter(ailleurs.SoiMeme);
        for (const TypeCousinage& cousinage : ailleurs.SoiMeme)
            Jour(FSoiMeme, cousinage).AjouterDomaine(AContexte.Domaine * AContexte.Cours.Contenu.DomaineCours);
    }

    void Diagnostiquer(TypeCoordGrille ACoord, TDiagnosticPlace& ADiagnostic) const override {
        if (Total(FPresences) < FRessource->Contenu->JoursParAnMaximum)
            return;
        TypeDomaine concernees = FContexte.Domaine * FRessource->DomainePresence + FContexte.HorsPotentiel;
        ADiagnostic.Ajouter(this, DMaxJoursAnnuelsRessource, concernees - FPresences[std::size_t(ACoord.Jour)]);
    }

    bool LieLesSemaines() const override { return true; }
    bool AccepterSemaines(TypeCoordGrille ACoord, TypeDomaine ASemaines, bool AAvecResidu) const override {
        TypeDomaine prises = ASemaines * FRessource->DomainePresence;
        // A teacher's only course is let alone, however many days it takes.
        if (prises.EstVide() || !Total(FPresences))
            return true;
        TDomaineDynArray presences = FPresences;
        for (std::size_t jour = 0; AAvecResidu && jour < presences.size(); ++jour)
            presences[jour].AjouterDomaine(FSoiMeme[jour] - prises);
        Integer avant = Total(presences);
        presences[std::size_t(ACoord.Jour)].AjouterDomaine(prises);
        Integer apres = Total(presences);
        return apres <= avant || apres <= FRessource->Contenu->JoursParAnMaximum;
    }

private:
    static TypeDomaine& Jour(TDomaineDynArray& APresences, const TypeCousinage& ACousinage) {
        return APresences[std::size_t(ACousinage.Cousin->Plage.Debut.Jour)];
    }
    static Integer Total(const TDomaineDynArray& APresences) {
        return std::accumulate(APresences.begin(), APresences.end(), 0,
                               [](Integer ATotal, TypeDomaine A) { return ATotal + A.NombreSemaines(); });
    }

    TDomaineDynArray FPresences;  // by day
    TDomaineDynArray FSoiMeme;    // where the course itself stands now
};

}  // namespace

extern const TMetaContrainte MaxPresenceAnnuelle;
const TMetaContrainte MaxPresenceAnnuelle = Regle<TContrainteMaxPresenceAnnuelle>;
