#include "interfaces/establishment/ServiceSy_Province.h"
#include "objects/tables/establishment/TableSy_Province.h"
#include "services/engine/ServiceSy.h"

struct TServiceProvince : ServiceSy<IServiceProvince, TXiProvince> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ANom, Cardinal& ANumeroCree) override {
        TypeProvince province = ArticleVide();
        province.Nom = ANom;
        ANumeroCree = Xi().Creer(province);
    }

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    CHAMP(Modifier, Nom)

    void Supprimer(Cardinal ANumero) override {
        Xi().VerifierExistence(ANumero);
        if (Xi().EstReference(ANumero))
            Refuser<TResultatBaseSuppressionElementImpossible>();
        Xi().Supprimer(ANumero);
    }
};
CLASSE_SERVICE(TServiceProvince)
