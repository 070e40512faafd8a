#include "interfaces/courses/ServiceSy_Ponderation.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/courses/TableSy_Ponderation.h"
#include "services/engine/ServiceSy.h"

struct TServicePonderation : ServiceSy<IServicePonderation, TXiPonderation> {
    using ServiceSy::ServiceSy;

    void CreerPonderation(Integer ANumerateur, Integer ADenominateur, Cardinal& ANumeroCree) override {
        TypePonderation ponderation = Verifiee(ANumerateur, ADenominateur);
        ANumeroCree = Xi().Creer(ponderation);
    }

    void ModifierPonderation(Cardinal ANumero, Integer ANumerateur, Integer ADenominateur) override {
        TypePonderation ponderation = Verifiee(ANumerateur, ADenominateur);
        VerifierArticleModifiable(Xi(), ANumero);
        ponderation.Ident = Xi().GetArticle(ANumero)->Ident;
        Xi().Modifier(ANumero, ponderation);
    }

    static TypePonderation Verifiee(Integer ANumerateur, Integer ADenominateur) {
        TypePonderation ponderation{.Numerateur = ANumerateur, .Denominateur = ADenominateur};
        if (ANumerateur > 999'999 || ADenominateur > 999'999 || !ADenominateur || ValeurPonderation(ponderation) > 10)
            Refuser<TResultatBaseAnnulationTraitementAvecErreur>();
        return ponderation;
    }

    void SupprimerPonderation(Cardinal ANumero) override {
        VerifierArticleSupprimable(Xi(), ANumero);
        if (Xi().EstReference(ANumero))
            Refuser<TResultatBaseAnnulationElementAffecteAAutreElement>();
        Xi().Supprimer(ANumero);
    }
    TABLEAU_SUPPRESSION(SupprimerTableauPonderations, SupprimerPonderation)
};
CLASSE_SERVICE(TServicePonderation)
