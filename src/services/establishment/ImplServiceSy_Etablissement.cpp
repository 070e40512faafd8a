#include "interfaces/establishment/ServiceSy_Etablissement.h"
#include "objects/tables/establishment/TableSy_GenreEtablissement.h"
#include "services/engine/ServiceSy.h"

struct TServiceEtablissement : ServiceSy<IServiceEtablissement, TXiEtablissement> {
    using ServiceSy::ServiceSy;

    void Creer(Cardinal ARang, const Chaine& ANumeroRNE, Cardinal& ANumeroCree) override {
        TypeEtablissement etablissement = ArticleVide();
        etablissement.RangEtablissement = ARang;
        etablissement.NumeroRNE = ANumeroRNE;
        ANumeroCree = Xi().Creer(etablissement);
    }

    void AvantModification(Cardinal ANumero) { VerifierArticleModifiable(Xi(), ANumero); }
    CHAMP(ModifierNom, Nom)
    CHAMP(ModifierRang, RangEtablissement)
    CHAMP(ModifierAdresse, Adresse)
    CHAMP(ModifierGenreEtablissement, NumeroGenreEtablissement, TXiGenreEtablissement)
    CHAMP(ModifierNumeroRNE, NumeroRNE)
    CHAMP(ModifierCP, CP)
    CHAMP(ModifierVille, Ville)
    CHAMP(ModifierTelSecretariat, TelSecretariat)
    CHAMP(ModifierFax, Fax)
    CHAMP(ModifierOrigineConstruction, OrigineConstruction)
    CHAMP(ModifierCheminExportVindalor, CheminExportationVindalor)
    CHAMP(ModifierNumeroHebergement, NumeroHebergement)
};
CLASSE_SERVICE(TServiceEtablissement)
