#pragma once
// The server profiles: one for each published planning, with the place of its data server.
#include "objects/engine/TableXi.h"

// As the system's sockets hold it: port and address are in the network's order of bytes.
struct TypeAdresseSocket {
    Word Famille = 0;
    Word Port = 0;
    Cardinal Adresse = 0;
};
DECRIRE(TypeAdresseSocket, Famille, Port, Adresse)

struct TypeProfilServeur {
    Cardinal Ident = 0;
    Chaine Nom;
    Chaine PortTcpEcoute;
    Chaine BaseAssociee;
    Chaine PosteHote;
    TypeAdresseSocket AdresseHote;
    bool Charge = false;
    bool EnService = false;
    bool Iconifier = false;
    bool DemarrerEnService = false;
    bool Synchronise = false;
};
DECRIRE(TypeProfilServeur, Ident, Nom, PortTcpEcoute, BaseAssociee, PosteHote, AdresseHote, Charge, EnService,
        Iconifier, DemarrerEnService, Synchronise)

struct TXiProfilServeur : TXiClientServeur<TypeProfilServeur> {
    Index ParNom{*this, {"Nom"}, Unique};
    Index ParPort{*this, {"PortTcpEcoute"}, Unique};
    Index ParEtat{*this, {"EnService", "Charge"}};

    void ViderContenu(TypeProfilServeur& ARecord) const override { ARecord = {.Synchronise = true}; }
};
