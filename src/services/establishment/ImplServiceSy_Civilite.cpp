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

    void ModifierNom(Cardinal ANumero, const Chaine& ANom) override {
        VerifierArticleModifiable(Xi(), ANumero);
        ModifierChamp(ANumero, &TypeCivilite::Nom, ANom);
    }

    void Supprimer(Cardinal ANumero) override {
        EnTransaction([&] {
            VerifierArticleSupprimable(Xi(), ANumero);
            Xi().Supprimer(ANumero);
        });
    }

    Ref<IResultat> SupprimerTableau(std::span<const Cardinal> ANumeros, TypeOptionOperationTableau AOption) override {
        return SurTableau(Suppression, ANumeros, AOption, [&](Cardinal ANumero) { Supprimer(ANumero); });
    }
};
CLASSE_SERVICE(TServiceCivilite)
