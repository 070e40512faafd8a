#include "interfaces/staff/ServiceSy_CoutHoraire.h"
#include "objects/tables/staff/TableSy_CoutHoraire.h"
#include "services/engine/ServiceSy.h"

struct TServiceCoutHoraire : ServiceSy<IServiceCoutHoraire, TXiCoutHoraire> {
    using ServiceSy::ServiceSy;

    void Creer(Double AValeur, Cardinal& ANumeroCree) override {
        TypeCoutHoraire cout = ArticleVide();
        cout.Valeur = AValeur;
        ANumeroCree = Xi().Creer(cout);
    }

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    CHAMP(Modifier, Valeur)

    void Supprimer(Cardinal ANumero) override {
        VerifierArticleSupprimable(Xi(), ANumero);
        Xi().Supprimer(ANumero);
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)
};
CLASSE_SERVICE(TServiceCoutHoraire)
