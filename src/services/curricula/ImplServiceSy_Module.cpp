/*
 * Creates and deletes modules on top of ServiceElementDeCursus, which writes the articles, checks
 * the right to create them and supplies duplication; only the conditions of deletion are decided
 * here.
 */
#include "interfaces/curricula/ServiceSy_Module.h"
#include "objects/tables/curricula/TableSy_Module.h"
#include "objects/tables/curricula/TableSy_RelationCursusModule.h"
#include "services/curricula/ServiceElementDeCursus.h"

struct TServiceModule : ServiceElementDeCursus<IServiceModule, TXiModule, ApportModule, GF_Modules> {
    using ServiceElementDeCursus::ServiceElementDeCursus;

    void Creer(const Chaine& ALibelle, Cardinal& ANumeroCree) override { ANumeroCree = CreerElement(ALibelle, {}); }
    void CreerAvecCode(const Chaine& ALibelle, const Chaine& ACode, Cardinal& ANumeroCree) override {
        ANumeroCree = CreerElement(ALibelle, ACode);
    }

    void Supprimer(Cardinal ANumero) override {
        ExigerDroit(DroitSupprimerCursus());
        // A module that still has relations with curricula is refused before anything changes;
        // SupprimerElement then gets the transaction it needs.
        if (!Base().Xi<TXiRelationCursusModule>().RelationsDuModule(ANumero).empty())
            Refuser<TResultatBaseSuppressionImpossible>();
        EnTransaction([&] { SupprimerElement(ANumero); });
    }
};
CLASSE_SERVICE(TServiceModule)
