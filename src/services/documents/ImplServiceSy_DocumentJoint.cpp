#include "interfaces/documents/ServiceSy_DocumentJoint.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "objects/tables/curricula/TableSy_ProgrammeContenu.h"
#include "objects/tables/documents/TableSy_DocumentJoint.h"
#include "objects/tables/documents/TableSy_RelationDocumentJoint.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "rules/establishment/SupProtection.h"
#include "services/documents/ServiceAvecFichier.h"

using DocumentsJoints =
    ServiceDocument<IServiceDocumentJoint, TXiDocumentJoint, 1, &TypeDocumentJoint::NumeroRessource>;

struct TServiceDocumentJoint : Implemente<DocumentsJoints, IServiceDocumentJointServeur> {
    using Implemente::Implemente;

    void RecenserService() override {
        DocumentsJoints::RecenserService();
        Recenser(IServiceDocumentJointServeur::Declaration, ClientSy, {{u"RecupererDocumentJointClient", 12}});
    }

    void Creer(Cardinal AProfesseur, const Chaine& ANom, const Chaine& APathOriginalSurClient,
               const Ref<TFluxSerialisable>& AStream, Cardinal AProgrammeContenu, Cardinal& ANumeroCree) override {
        // Only rooms are ever protected.
        if (Base().Xi<TXiRessource>().GetArticleOuErreur(AProfesseur).Genre == Salle &&
            EstRessourceProtegee(AProfesseur))
            Refuser<TResultatBaseArticleProtege>();
        if (AProgrammeContenu)
            Contenus().VerifierExistence(AProgrammeContenu);
        EnTransaction([&] {
            ANumeroCree = CreerDocument(AProfesseur, ANom, APathOriginalSurClient, AStream);
            if (AProgrammeContenu)
                AjouterAuProgrammeContenu(ANumeroCree, AProgrammeContenu);
        });
    }

    void AjouterAuProgrammeContenu(Cardinal ANumero, Cardinal AProgrammeContenu) override {
        if (RelationExistante(ANumero, AProgrammeContenu))
            Refuser<TResultatBaseCreationImpossible>();
        TypeRelationDocumentJoint relation{.NumeroProgrammeContenu = AProgrammeContenu, .NumeroDocumentJoint = ANumero};
        Relations().Creer(relation);
    }

    void EnleverAuProgrammeContenu(Cardinal ANumero, Cardinal AProgrammeContenu) override {
        Cardinal relation = RelationExistante(ANumero, AProgrammeContenu);
        if (!relation)
            Refuser<TResultatBaseArticleInexistant>();
        Relations().Supprimer(relation);
    }

    Cardinal RelationExistante(Cardinal ANumero, Cardinal AProgrammeContenu) const {
        Xi().VerifierExistence(ANumero);
        Contenus().VerifierExistence(AProgrammeContenu);
        return Relations().ParDocumentContenu.Chercher(
            {.NumeroProgrammeContenu = AProgrammeContenu, .NumeroDocumentJoint = ANumero});
    }

    void Supprimer(Cardinal ANumero) {
        EnTransaction([&] {
            for (Cardinal relation : Relations().ParDocumentContenu.ListeNumeros({.NumeroDocumentJoint = ANumero}, 1))
                Relations().Supprimer(relation);
            SupprimerAvecFichier(ANumero);
        });
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)

    Boolean RecupererDocumentJointClient(Cardinal ANumero, Ref<TFluxSerialisable>& AStream) override {
        AStream = LireFichier(ANumero);
        return true;
    }

    TXiProgrammeContenu& Contenus() const { return Base().Xi<TXiProgrammeContenu>(); }
    TXiRelationDocumentJoint& Relations() const { return Base().Xi<TXiRelationDocumentJoint>(); }
};
CLASSE_SERVICE(TServiceDocumentJoint)
