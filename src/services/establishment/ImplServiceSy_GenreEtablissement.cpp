#include "interfaces/establishment/ServiceSy_GenreEtablissement.h"
#include "services/engine/ServiceSy.h"

struct TServiceGenreEtablissement : ServiceSy<IServiceGenreEtablissement, TXiGenreEtablissement> {
    using ServiceSy::ServiceSy;

    void CreerSurModele(TypeGenreEtablissement& AGenre, Cardinal& ANumeroCree) override {
        ANumeroCree = Xi().Creer(AGenre);
    }
    void Creer(const Chaine& ALibelle, Cardinal& ANumeroCree) override {
        TypeGenreEtablissement genre = ArticleVide();
        genre.Libelle = ALibelle;
        ANumeroCree = Xi().Creer(genre);
    }

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    CHAMP(ModifierLibelle, Libelle)

    void Supprimer(Cardinal ANumero) override {
        VerifierArticleSupprimable(Xi(), ANumero);
        Xi().Supprimer(ANumero);
    }
};
CLASSE_SERVICE(TServiceGenreEtablissement)
