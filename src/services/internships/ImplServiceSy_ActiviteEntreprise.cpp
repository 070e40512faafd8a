#include "interfaces/internships/ServiceSy_ActiviteEntreprise.h"
#include "objects/tables/internships/TableSy_ActiviteEntreprise.h"
#include "services/engine/ServiceSy.h"

struct TServiceActiviteEntreprise : ServiceSy<IServiceActiviteEntreprise, TXiActiviteEntreprise> {
    using ServiceSy::ServiceSy;

    void Ajouter(const Chaine& ANom, Cardinal& ANumeroCree) override {
        TypeActiviteEntreprise activite = ArticleVide();
        activite.Nom = ANom;
        ANumeroCree = Xi().Creer(activite);
    }

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    CHAMP(Modifier, Nom)

    void Supprimer(Cardinal ANumero) override {
        EnTransaction([&] {
            VerifierArticleSupprimable(Xi(), ANumero);
            Xi().Supprimer(ANumero);
        });
    }
};
CLASSE_SERVICE(TServiceActiviteEntreprise)
