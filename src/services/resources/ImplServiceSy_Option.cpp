/*
 * Creates options, each as a resource attached to a partition, either one at a time or one in each
 * partition of a list with the same code, name and size.
 */
#include "interfaces/resources/ServiceSy_Option.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "services/resources/ImplServiceSy_Ressource.h"

struct TServiceOption : ServiceSy<IServiceOption, TXiRessource, TServiceRessource> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ACode, const Chaine& ANom, Cardinal APartition, Cardinal AEffectif,
               Cardinal& ANumeroCree) override {
        CreerRessource(Option, ACode, ANom, {}, APartition, true, Integer(AEffectif), 0, ANumeroCree);
    }
    Ref<IResultat> CreerPourTableauPartition(const Chaine& ACode, const Chaine& ANom,
                                             std::span<const Cardinal> APartitions, Cardinal AEffectif,
                                             TypeOptionOperationTableau AOption,
                                             TableauCardinal& ANumerosCrees) override {
        // Brings Creer down to a partition and the number created, the form in which EnNotant can
        // call it for each partition and note the numbers in ANumerosCrees.
        auto creer = [&](Cardinal APartition, Cardinal& ACree) { Creer(ACode, ANom, APartition, AEffectif, ACree); };
        return SurTableauEnTransaction(Base().Xi<TXiPartition>(), Modification, APartitions, AOption,
                                       EnNotant(ANumerosCrees, creer));
    }
};
CLASSE_SERVICE(TServiceOption)
