#pragma once
// Stands for the network table that an object table lacks in a base too old for it: the articles made meanwhile still
// get their idents. It is attached as long as it lives.
#include "objects/engine/XiClientServeur.h"

class TPersistanceBidonPourIdentsAuto final : public IPersistanceXi {
public:
    explicit TPersistanceBidonPourIdentsAuto(TXiClientServeur_& ATable);
    ~TPersistanceBidonPourIdentsAuto();
    TPersistanceBidonPourIdentsAuto(const TPersistanceBidonPourIdentsAuto&) = delete;

    // The table raises for the last two when they answer false.
    Cardinal EnregistrerCreation(void* ARecord) override;
    bool EnregistrerModification(Cardinal ANumero, const void* ARecord) override;
    bool EnregistrerSuppression(Cardinal ANumero) override;
    Chaine NomPersistance() const override;

private:
    TXiClientServeur_& FTable;
};
