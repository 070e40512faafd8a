/*
 * Creates resources of the genre TD, in one partition or in several, and changes whether they are
 * outside teaching. Creation is handed to the base service with the genre fixed, and the creation
 * over several partitions repeats the single one.
 */
#include "interfaces/resources/ServiceSy_TD.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "services/resources/ImplServiceSy_Ressource.h"

struct TServiceTD : ServiceSy<IServiceTD, TXiRessource, TServiceRessource> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ACode, const Chaine& ANom, Cardinal APartition, Boolean ACreerRelationsTDs,
               Cardinal AEffectif, Cardinal& ANumeroCree) override {
        CreerRessource(TD, ACode, ANom, {}, APartition, ACreerRelationsTDs, Integer(AEffectif), 0, ANumeroCree);
    }
    Ref<IResultat> CreerPourTableauPartition(const Chaine& ACode, const Chaine& ANom,
                                             std::span<const Cardinal> APartitions, Boolean ACreerRelationsTDs,
                                             Cardinal AEffectif, TypeOptionOperationTableau AOption,
                                             TableauCardinal& ANumerosCrees) override {
        // One call makes one TD in one partition, with the same code and name each time. EnNotant
        // gets the list that receives the numbers created.
        auto creer = [&](Cardinal APartition, Cardinal& ACree) {
            Creer(ACode, ANom, APartition, ACreerRelationsTDs, AEffectif, ACree);
        };
        // The numbers gone through are those of partitions, so their table is passed in place of
        // the table of resources.
        return SurTableauEnTransaction(Base().Xi<TXiPartition>(), Modification, APartitions, AOption,
                                       EnNotant(ANumerosCrees, creer));
    }

    void ModifierHorsEnseignement(Cardinal ANumero, Boolean AHorsEnseignement) override {
        ExigerDroit(DroitModifierTD());
        VerifierArticleModifiable(Xi(), ANumero);
        // Resources share one table, so the number of a class or a room could arrive here and must
        // be refused.
        ExigerGenre(ANumero, {TD});
        ModifierChamps(ANumero, [&](TypeRessource& A) { A.HorsEnseignement = AHorsEnseignement; });
    }
    TABLEAU(ModifierHorsEnseignementTableau, ModifierHorsEnseignement)
};
CLASSE_SERVICE(TServiceTD)
