#include "interfaces/courses/ServiceSy_TypologieCours.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/courses/TableSy_TypologieCours.h"
#include "rules/establishment/Requetes_References.h"
#include "services/engine/ServiceSy.h"

struct TServiceTypologieCours : ServiceSy<IServiceTypologieCours, TXiTypologieCours> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ANom, Cardinal& ANumeroCree) override {
        if (ANom.empty())
            Refuser<TResultatBaseContexteIncorrect>();
        TypeTypologieCours typologie = ArticleVide();
        typologie.Nom = ANom;
        ANumeroCree = Xi().Creer(typologie);
    }

    CHAMP(ModifierDuree, Duree)
    CHAMP(ModifierCouleur, Couleur)

    void ModifierNom(Cardinal ANumero, const Chaine& ANom) override {
        ExigerRenseignee(ANumero);
        ModifierChamps(ANumero, [&](TypeTypologieCours& A) { A.Nom = ANom; });
    }
    void ModifierAppelObligatoire(Cardinal ANumero, TypeAppelObligTypologieCours AAppel) override {
        ExigerRenseignee(ANumero);
        ModifierChamps(ANumero, [&](TypeTypologieCours& A) { A.AppelObligatoire = AAppel; });
    }
    TABLEAU(ModifierAppelObligatoireTableau, ModifierAppelObligatoire)

    void Supprimer(Cardinal ANumero) override {
        VerifierArticleSupprimable(Xi(), ANumero);
        if (!TRequetesTypologieCours(Base()).TypologieSupprimable(ANumero))
            Refuser<TResultatBaseAnnulationElementAffecteAAutreElement>();
        Xi().Supprimer(ANumero);
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)

private:
    // The type "Aucun" is known by its name, and its courses have no type that could ask for a roll call.
    void ExigerRenseignee(Cardinal ANumero) {
        VerifierArticleModifiable(Xi(), ANumero);
        if (!Xi().EstTypologieRenseignee(ANumero))
            Refuser<TResultatBaseModificationElementImpossible>();
    }
};
CLASSE_SERVICE(TServiceTypologieCours)
