#include "interfaces/internships/ServiceSy_FonctionDansEntreprise.h"
#include "objects/tables/internships/TableSy_FonctionDansEntreprise.h"
#include "services/engine/ServiceSy.h"

struct TServiceFonctionDansEntreprise : ServiceSy<IServiceFonctionDansEntreprise, TXiFonctionDansEntreprise> {
    using ServiceSy::ServiceSy;

    void Ajouter(const Chaine& ANom, Cardinal& ANumeroCree) override {
        TypeFonctionDansEntreprise fonction = ArticleVide();
        fonction.Nom = ANom;
        ANumeroCree = Xi().Creer(fonction);
    }

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    CHAMP(Modifier, Nom)

    void Supprimer(Cardinal ANumero) override {
        VerifierArticleSupprimable(Xi(), ANumero);
        Xi().Supprimer(ANumero);
    }
};
CLASSE_SERVICE(TServiceFonctionDansEntreprise)
