#include "interfaces/establishment/ServiceSy_Lieu.h"
#include "objects/tables/establishment/TableSy_Lieu.h"
#include "objects/tables/establishment/TableSy_Pays.h"
#include "rules/establishment/Requetes_References.h"
#include "services/engine/ServiceSy.h"

struct TServiceLieu : ServiceSy<IServiceLieu, TXiLieu> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ALibelle, Cardinal ANumeroPays, Cardinal& ANumeroCree) override {
        TypeLieu lieu = ArticleVide();
        lieu.Libelle = ALibelle;
        lieu.NumeroPays = ANumeroPays;
        ANumeroCree = Xi().Creer(lieu);
    }

    CHAMP(ModifierLibelle, Libelle)
    CHAMP(ModifierPays, NumeroPays, TXiPays)
    TABLEAU(ModifierPaysTableau, ModifierPays)

    void Supprimer(Cardinal ANumero) override {
        Xi().VerifierExistence(ANumero);
        if (!TRequetesLieu(Base()).LieuInutilise(ANumero))
            Refuser<TResultatBaseSuppressionElementImpossible>();
        Xi().Supprimer(ANumero);
    }
};
CLASSE_SERVICE(TServiceLieu)
