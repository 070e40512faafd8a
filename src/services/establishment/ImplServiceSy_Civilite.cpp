#include "interfaces/establishment/ServiceSy_Civilite.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "services/engine/ServiceSy.h"

struct TServiceCivilite : ServiceSy<IServiceCivilite, TXiCivilite> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ANom, Cardinal& ANumeroCree) override {
        TypeCivilite civilite = ArticleVide();
        civilite.Nom = ANom;
        ANumeroCree = Xi().Creer(civilite);
    }

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    CHAMP(ModifierNom, Nom)

    void Supprimer(Cardinal ANumero) override {
        EnTransaction([&] {
            VerifierArticleSupprimable(Xi(), ANumero);
            Xi().Supprimer(ANumero);
        });
    }

    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)
};
CLASSE_SERVICE(TServiceCivilite)
