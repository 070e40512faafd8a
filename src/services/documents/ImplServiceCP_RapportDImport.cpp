#include "interfaces/documents/ServiceCP_RapportDImport.h"
#include "objects/tables/documents/TableCP_RapportDImport.h"
#include "services/documents/ServiceAvecFichier.h"

// It needs the service of external files in its own list, and a folder for its genre of files.
struct TServiceRapportDImport : ServiceAvecFichier<IServiceRapportDImport, TXiRapportDImport, 8> {
    using ServiceAvecFichier::ServiceAvecFichier;

    void RecenserService() override { Recenser(Declaration, TousClients, {{u"RecupererStreamFichier", 4}}); }

    Ref<IResultat> Creer(const Chaine& ALibelle, TDateTime ADate, Cardinal ACreateur,
                         const Ref<TFluxSerialisable>& AStream, TypeProduitsMessage AProduitsUtilisateurs,
                         Cardinal& ANumeroCree) override {
        if (ALibelle.empty())
            Refuser<TResultatBaseContexteIncorrect>();
        TypeRapportDImport rapport = ArticleVide();
        rapport.Libelle = ALibelle;
        rapport.Date = ADate;
        rapport.Createur = ACreateur;
        rapport.ProduitsUtilisateurs = AProduitsUtilisateurs;
        ANumeroCree = CreerAvecFichier(rapport, Xi().NomFichierRapport(ALibelle), AStream);
        return nullptr;
    }

    Ref<IResultat> Modifier(Cardinal ANumero, TDateTime ADate, Cardinal ACreateur,
                            const Ref<TFluxSerialisable>& AStream) override {
        if (!Xi().Existe(ANumero))
            Refuser<TResultatBaseArticleInexistant>();
        EnTransaction([&] {
            ModifierChamps(ANumero, [&](TypeRapportDImport& ARapport) {
                ARapport.Date = ADate;
                ARapport.Createur = ACreateur;
            });
            RemplacerFichier(ANumero, AStream);
        });
        return nullptr;
    }

    Ref<IResultat> Supprimer(Cardinal ANumero) override {
        Ref<IInterface> garde = AvantSuppression(ANumero);
        SupprimerAvecFichier(ANumero);
        return nullptr;
    }

    void RecupererStreamFichier(Cardinal ANumero, Ref<TFluxSerialisable>& AStream) override {
        AStream = LireFichier(ANumero);
    }

    // What it answers is held until the deletion ends.
    virtual Ref<IInterface> AvantSuppression(Cardinal /*ANumero*/) { return nullptr; }
};
CLASSE_SERVICE(TServiceRapportDImport)
