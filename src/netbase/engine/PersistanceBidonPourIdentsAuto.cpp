#include "netbase/engine/PersistanceBidonPourIdentsAuto.h"

#include "objects/engine/ErreursXi.h"

TPersistanceBidonPourIdentsAuto::TPersistanceBidonPourIdentsAuto(TXiClientServeur_& ATable) : FTable(ATable) {
    FTable.SetPersistance(this);
}

TPersistanceBidonPourIdentsAuto::~TPersistanceBidonPourIdentsAuto() {
    if (FTable.GetPersistance() == this)
        FTable.SetPersistance(nullptr);
}

Cardinal TPersistanceBidonPourIdentsAuto::EnregistrerCreation(void* ARecord) {
    FTable.IdentDuContenu(ARecord) = FTable.DernierIdent() + 1;
    Cardinal numero = FTable.CreerArticle(ARecord);
    if (!numero)
        throw EExceptionCreationImpossible(FTable);
    FTable.IdentSuivant();
    return numero;
}

bool TPersistanceBidonPourIdentsAuto::EnregistrerModification(Cardinal ANumero, const void* ARecord) {
    return FTable.ModifierArticle(ANumero, ARecord);
}

bool TPersistanceBidonPourIdentsAuto::EnregistrerSuppression(Cardinal ANumero) {
    return FTable.SupprimerArticle(ANumero);
}

Chaine TPersistanceBidonPourIdentsAuto::NomPersistance() const {
    return FTable.Nom() + u"_tmp";
}
