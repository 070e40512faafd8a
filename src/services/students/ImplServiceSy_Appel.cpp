#include "interfaces/students/ServiceSy_Appel.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "services/engine/ServiceSy.h"

struct TServiceAppel : ServiceSy<IServiceAppel, TXiAppel> {
    using ServiceSy::ServiceSy;

    void CreerSurModele(TypeAppel& AAppel, Cardinal& ANumeroCree) override {
        Base().Xi<TXiCours>().VerifierExistence(AAppel.NumeroCours);
        ANumeroCree = Xi().Creer(AAppel);
    }

    void Creer(Cardinal ANumeroCours, Cardinal ASemaine, Cardinal& ANumeroCree) override {
        TypeAppel appel = ArticleVide();
        appel.NumeroCours = ANumeroCours;
        appel.Semaine = ASemaine;
        CreerSurModele(appel, ANumeroCree);
    }

    void Supprimer(Cardinal ANumero) override {
        VerifierArticleSupprimable(Xi(), ANumero);
        Xi().Supprimer(ANumero);
    }

    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)
};
CLASSE_SERVICE(TServiceAppel)
