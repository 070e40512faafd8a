#include "interfaces/internships/ServiceSy_DocumentDeStage.h"
#include "objects/tables/internships/TableSy_DocumentDeStage.h"
#include "services/documents/ServiceAvecFichier.h"

using DocumentsDeStage =
    ServiceDocument<IServiceDocumentDeStage, TXiDocumentDeStage, 9, &TypeDocumentDeStage::NumeroStage>;

struct TServiceDocumentDeStage : Implemente<DocumentsDeStage, IServiceDocumentDeStageServeur> {
    using Implemente::Implemente;

    void RecenserService() override {
        DocumentsDeStage::RecenserService();
        Recenser(IServiceDocumentDeStageServeur::Declaration, ClientSy, {{u"RecupererDocumentDeStageClient", 12}});
    }

    void Creer(Cardinal AStage, const Chaine& ANom, const Chaine& APathOriginalSurClient,
               const Ref<TFluxSerialisable>& AStream, Cardinal& ANumeroCree) override {
        ANumeroCree = CreerDocument(AStage, ANom, APathOriginalSurClient, AStream);
    }

    TABLEAU_SUPPRESSION(SupprimerTableau, SupprimerAvecFichier)

    Boolean RecupererDocumentDeStageClient(Cardinal ANumero, Ref<TFluxSerialisable>& AStream) override {
        AStream = LireFichier(ANumero);
        return true;
    }
};
CLASSE_SERVICE(TServiceDocumentDeStage)
