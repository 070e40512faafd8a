/*
 * Reads, writes and exports the protections of course models in one layout, each naming a model
 * and the user or group concerned.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_ProtectionModeleCours.h"

// clang-format off
struct TNetProtectionModeleCours : NetTable<TypeProtectionModeleCours> {
    Forme Courante{*this, 13, {"Ident",
        IdentDe("NumeroModeleCours", Table<TXiModeleCours>, Obligatoire), Administre("Administre")}};

    // One field feeds GENREADMINISTRE and both number columns, and SiUtilisateur and SiGroupe tell
    // which number applies.
    Sql Export{*this, "SYV_PROTECTIONMODELECOURS",
        {{"IDENT", "Ident", NonNul},
         {"IDENTMODELECRS", "NumeroModeleCours", NonNul, CleEtrangere("FK_PROTECTIONMODCRS_COURS")},
         {"GENREADMINISTRE", "Administre", 25, NonNul},
         {"IDENTUTILISATEUR", "Administre", SiUtilisateur, CleEtrangere("FK_PROTECTIONMODCRS_USER")},
         {"IDENTGROUPE", "Administre", SiGroupe, CleEtrangere("FK_PROTECTIONMODCRS_GRPUSER")}},
        {ClePrimaire("PK_SYV_PROTECTIONMODCRS")}};
};
// clang-format on
CLASSE_NET_TABLE(TNetProtectionModeleCours, TXiProtectionModeleCours, "PROTECTIONMODELECOURS")
