#include "interfaces/documents/ServiceCP_FichierExterne.h"
#include "interfaces/documents/ServiceCP_RapportDImport.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "objects/tables/documents/TableCP_RapportDImport.h"
#include "services/engine/ServiceSy.h"

// It needs the service of external files in its own list, and a folder for its genre of files.
struct TServiceRapportDImport : ServiceSy<IServiceRapportDImport, TXiRapportDImport> {
    using ServiceSy::ServiceSy;

    static constexpr Cardinal GenreFichierRapport = 8;

    void RecenserService() override { Recenser(Declaration, TousClients, {{u"RecupererStreamFichier", 4}}); }

    Ref<IResultat> Creer(const Chaine& ALibelle, TDateTime ADate, Cardinal ACreateur,
                         const Ref<TFluxSerialisable>& AStream, TypeProduitsMessage AProduitsUtilisateurs,
                         Cardinal& ANumeroCree) override {
        if (ALibelle.empty() || !AStream)
            Refuser<TResultatBaseContexteIncorrect>();
        EnTransaction([&] {
            TypeRapportDImport rapport = ArticleVide();
            rapport.Libelle = ALibelle;
            rapport.Date = ADate;
            rapport.Createur = ACreateur;
            rapport.ProduitsUtilisateurs = AProduitsUtilisateurs;
            Fichiers()->CreerFichier(Xi().NomFichierRapport(ALibelle), GenreFichierRapport, AStream,
                                     rapport.NumeroFichierExterne);
            ANumeroCree = Xi().Creer(rapport);
        });
        return nullptr;
    }

    Ref<IResultat> Modifier(Cardinal ANumero, TDateTime ADate, Cardinal ACreateur,
                            const Ref<TFluxSerialisable>& AStream) override {
        TypeRapportDImport rapport;
        if (!Xi().Lire(ANumero, rapport))
            Refuser<TResultatBaseArticleInexistant>();
        EnTransaction([&] {
            Fichiers()->ModifierFichier(rapport.NumeroFichierExterne, AStream, false);
            rapport.Date = ADate;
            rapport.Createur = ACreateur;
            Xi().Modifier(ANumero, rapport);
        });
        return nullptr;
    }

    Ref<IResultat> Supprimer(Cardinal ANumero) override {
        EnTransaction([&] {
            VerifierArticleSupprimable(Xi(), ANumero);
            Ref<IInterface> garde = AvantSuppression(ANumero);
            Cardinal fichier = Xi().GetArticleOuErreur(ANumero).NumeroFichierExterne;
            Xi().Supprimer(ANumero);
            if (Base().Xi<TXiFichierExterne>().Existe(fichier))
                Fichiers()->SupprimerFichier(fichier, true);
        });
        return nullptr;
    }

    void RecupererStreamFichier(Cardinal ANumero, Ref<TFluxSerialisable>& AStream) override {
        Cardinal fichier = Xi().GetArticleOuErreur(ANumero).NumeroFichierExterne;
        Fichiers()->GetStreamFichier(fichier, AStream);
    }

    // What it answers is held until the deletion ends.
    virtual Ref<IInterface> AvantSuppression(Cardinal /*ANumero*/) { return nullptr; }

    Ref<IServiceFichierExterne> Fichiers() const { return GetService<IServiceFichierExterne>(Proxies()); }
};
CLASSE_SERVICE(TServiceRapportDImport)
