#include "interfaces/documents/ServiceCP_SourceImportAuto.h"
#include "objects/tables/documents/TableCP_SourceImportAuto.h"
#include "services/engine/ServiceSy.h"

struct TServiceSourceImportAuto : ServiceSy<IServiceSourceImportAuto, TXiSourceImportAuto> {
    using ServiceSy::ServiceSy;

    void RecenserService() override { Recenser(Declaration, TousClients); }

    Ref<IResultat> Creer(const Chaine& ATypeDonnees, TDateTime ADateDImport, Boolean ASansErreur, Integer ALignesOK,
                         const Chaine& ACauseErreur, const Chaine& ACheminFichier, const Chaine& ANomFichier,
                         TDateTime ADateModifFichier, TypeProduitsMessage AProduitsUtilisateurs,
                         Cardinal& ANumeroCree) override {
        TypeSourceImportAuto source = ArticleVide();
        source.TypeDonnees = ATypeDonnees;
        source.DateDImport = ADateDImport;
        source.SansErreur = ASansErreur;
        source.LignesOK = ALignesOK;
        source.CauseErreur = ACauseErreur;
        source.CheminFichier = ACheminFichier;
        source.NomFichier = ANomFichier;
        source.DateModifFichier = ADateModifFichier;
        source.ProduitsUtilisateurs = AProduitsUtilisateurs;
        ANumeroCree = Xi().Creer(source);
        return nullptr;
    }

    // Unlike the other operations on many articles, it stops at a failure that is no refusal.
    Ref<IResultat> SupprimerAnciennes(const Chaine& ATypeDonnees, TDateTime ADateLimite) override {
        Ref<IEditionResultatOperationTableau> bilan = CreerResultatSuppressionTableau(false);
        bilan->SetTableArticles(Xi());
        for (Cardinal numero : Xi().ParTypeSuccesDate.ListeNumeros({.TypeDonnees = ATypeDonnees}, 1)) {
            const TypeSourceImportAuto* source = Xi().GetArticle(numero);
            if (!source || source->DateDImport >= ADateLimite)
                continue;
            try {
                bilan->AjouterResultatElement(Supprimer(numero), numero, OOT_ContinuerSiErreur);
            } catch (const EResultat& refus) {
                bilan->AjouterException(refus, numero, OOT_ContinuerSiErreur);
            }
        }
        return bilan->GetResultatFinal(OOT_ContinuerSiErreur);
    }

    Ref<IResultat> Supprimer(Cardinal ANumero) override {
        VerifierArticleSupprimable(Xi(), ANumero);
        Xi().Supprimer(ANumero);
        return nullptr;
    }
};
CLASSE_SERVICE(TServiceSourceImportAuto)
