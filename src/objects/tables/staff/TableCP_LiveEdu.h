#pragma once
// The accounts of users and groups on an outside messaging service. The user base has this table too.
#include "foundation/credentials/Type_MotDePasseCrypte.h"
#include "objects/engine/TableXi.h"

ENUMERATION(TypeEtatLiveEdu, ELE_DemandeCreation, ELE_EchecCreation, ELE_Normal, ELE_DemandeModification,
            ELE_EchecModification, ELE_Fantome, ELE_DemandeSuppression)

struct TypeLiveEdu {
    Cardinal Ident = 0;
    Chaine Email;
    TypeMotDePasseCrypte MotDePasse;
    Chaine Guid;
    TypeEtatLiveEdu Etat = {};
    Chaine Details;  // of the last operation on the service
    Boolean Synchronise = false;
};
DECRIRE(TypeLiveEdu, Ident, Email, MotDePasse, Guid, Etat, Details, Synchronise)

struct TXiLiveEdu : TXiClientServeur<TypeLiveEdu> {
    Index ParEtat{*this, {"Etat"}};

    void ViderContenu(TypeLiveEdu& ARecord) const override { ARecord = {.Synchronise = true}; }
};
