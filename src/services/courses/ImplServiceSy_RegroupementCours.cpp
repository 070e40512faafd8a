#include "interfaces/courses/ServiceSy_RegroupementCours.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/courses/TableSy_RegroupementCours.h"
#include "services/engine/ServiceSy.h"

struct TServiceRegroupementCours : ServiceSy<IServiceRegroupementCours, TXiRegroupementCours> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ANom, Cardinal& ANumeroCree) override {
        TypeRegroupementCours regroupement = ArticleVide();
        regroupement.Nom = ANom;
        ANumeroCree = Xi().Creer(regroupement);
    }

    void Supprimer(Cardinal ANumero) override {
        Xi().VerifierExistence(ANumero);
        if (!Base().Xi<TXiCours>().CoursDuRegroupement(ANumero).empty())
            Refuser<TResultatBaseElementAffecteAAutreElement>();
        Xi().Supprimer(ANumero);
    }
};
CLASSE_SERVICE(TServiceRegroupementCours)
