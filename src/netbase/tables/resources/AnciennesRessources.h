#pragma once
// What old bases kept on a resource itself, and that reading them turns into articles of other tables. A failure goes to
// the journal, and the base is read on.
#include <map>

#include "foundation/objects/ObjetInterfacable.h"
#include "netbase/lifecycle/I_ConversionsPlanning.h"

class TBaseXi;

// A part of a class named its partition, which now names its parts.
class TInfosConversionAvant8 : public Implemente<TObjetInterfacable, IConversionPartitions> {
public:
    explicit TInfosConversionAvant8(const TBaseXi& ABase) : FBase(ABase) {}

    void AjouterLien(Cardinal AIdentRessource, Cardinal AIdentPartition) {
        FPartitions[AIdentRessource] = AIdentPartition;
    }
    void ConvertirIdentPartitionEnRelationPartition() override;

private:
    const TBaseXi& FBase;
    std::map<Cardinal, Cardinal> FPartitions;  // by ident of the resource
};

// Nothing for no curriculum.
void ConvertirPourCursusAvant8(TBaseXi& ABase, Cardinal ACursus, Cardinal ARessource, Cardinal ACalendrier);
// "a@x; b@y": an appariteur for each address, named after it unless he exists, who looks after the resource.
void CreerLogisticiensDepuisEmails(TBaseXi& ABase, VueChaine AEmails, Cardinal ARessource);
