#include "interfaces/internships/ServiceSy_Stage.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/internships/TableSy_DatesDeStage.h"
#include "objects/tables/internships/TableSy_DocumentDeStage.h"
#include "objects/tables/internships/TableSy_Entreprise.h"
#include "objects/tables/internships/TableSy_MaitreDeStage.h"
#include "objects/tables/internships/TableSy_Stage.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "services/documents/ServiceAvecFichier.h"

struct TServiceStage : ServiceSy<IServiceStage, TXiStage> {
    using ServiceSy::ServiceSy;

    void CreerStage(Cardinal AEtudiant, Cardinal AEntreprise, Cardinal AMaitreDeStage, Cardinal& ANumeroCree) override {
        VerifierArticleOuZero<TXiEleve>(AEtudiant);
        VerifierArticleOuZero<TXiEntreprise>(AEntreprise);
        VerifierArticleOuZero<TXiMaitreDeStage>(AMaitreDeStage);
        TypeStage stage = ArticleVide();
        stage.NumeroEtudiant = AEtudiant;
        stage.NumeroEntreprise = AEntreprise;
        stage.NumeroMaitreDeStage = AMaitreDeStage;
        ANumeroCree = Xi().Creer(stage);
    }
    void CreerStageEtudiant(Cardinal AEtudiant, Cardinal& ANumeroCree) override {
        CreerStage(AEtudiant, 0, 0, ANumeroCree);
    }
    void CreerStageEtudiantEntreprise(Cardinal AEtudiant, Cardinal AEntreprise, Cardinal& ANumeroCree) override {
        CreerStage(AEtudiant, AEntreprise, 0, ANumeroCree);
    }

    CHAMP(ModifierEtudiant, NumeroEtudiant, TXiEleve)
    CHAMP(ModifierEntreprise, NumeroEntreprise, TXiEntreprise)
    CHAMP(ModifierMaitreDeStage, NumeroMaitreDeStage, TXiMaitreDeStage)
    CHAMP(ModifierSujet, Sujet)

    void ModifierDates(Cardinal ANumero, const TIntervalDatetimeDynArray& ADates) override {
        VerifierArticleModifiable(Xi(), ANumero);
        const TDateTime rentree = Base().Parametres<TParametresTemps>().PremiereDate;
        EnTransaction([&] {
            for (Cardinal periode : Dates().DatesDuStage(ANumero)) {
                if (Dates().GetArticle(periode)->DateDebut >= rentree)
                    Dates().Supprimer(periode);
            }
            for (const TypeIntervalDateTime& periode : ADates) {
                TypeDatesDeStage dates{
                    .NumeroStage = ANumero, .DateDebut = periode.DateDebut, .DateFin = periode.DateFin};
                Dates().Creer(dates);
            }
        });
    }

    void Supprimer(Cardinal ANumero) override {
        auto& documents = Base().Xi<TXiDocumentDeStage>();
        TableauCardinal numeros = documents.DocumentsDuStage(ANumero);
        TableauCardinal fichiers = documents.Valeurs(numeros, &TypeDocumentDeStage::NumeroFichierExterne);
        EnTransaction([&] {
            for (Cardinal periode : Dates().DatesDuStage(ANumero))
                Dates().Supprimer(periode);
            for (Cardinal document : numeros)
                documents.Supprimer(document);
            Xi().Supprimer(ANumero);
            SupprimerFichiersExternes(Proxies(), Base(), fichiers);
        });
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)

    TXiDatesDeStage& Dates() const { return Base().Xi<TXiDatesDeStage>(); }
};
CLASSE_SERVICE(TServiceStage)
