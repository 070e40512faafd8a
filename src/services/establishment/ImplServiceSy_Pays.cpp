#include "interfaces/establishment/ServiceSy_Pays.h"
#include "objects/tables/establishment/TableSy_Pays.h"
#include "rules/establishment/Requetes_References.h"
#include "services/engine/ServiceSy.h"

struct TServicePays : ServiceSy<IServicePays, TXiPays> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ANom, const Chaine& ANationalite, const Chaine& ACode, Cardinal& ANumeroCree) override {
        TypePays pays = ArticleVide();
        pays.Nom = ANom;
        pays.Nationalite = ANationalite;
        pays.Code = ACode;
        ANumeroCree = Xi().Creer(pays);
    }

    CHAMP(ModifierNom, Nom)
    CHAMP(ModifierNationalite, Nationalite)
    CHAMP(ModifierCode, Code)

    void Supprimer(Cardinal ANumero) override {
        Xi().VerifierExistence(ANumero);
        if (!TRequetesPays(Base()).PaysInutilise(ANumero))
            Refuser<TResultatBaseSuppressionElementImpossible>();
        Xi().Supprimer(ANumero);
    }
};
CLASSE_SERVICE(TServicePays)
