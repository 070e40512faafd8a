#include "netbase/forms/NetTable.h"
#include "objects/tables/resources/TableSy_ProtectionRessource.h"

// clang-format off
struct TNetProtectionRessource : NetTable<TypeProtectionRessource> {
    Champs Debut{"Ident", "GenreRessource", IdentDe("NumeroRessource", Table<TXiRessource>, Obligatoire)};

    Forme Courante{*this, 14, {Debut, Administre("Administre")}};
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 46, {Debut, AdministreAnsi("Administre")}};

    Sql Export{*this, "SYV_PROTECTIONRESSOURCE",
        {{"IDENT", "Ident", NonNul}, {"GENRERESSOURCE", "GenreRessource", 25, NonNul},
         {"IDENTRESSOURCE", "NumeroRessource", NonNul, CleEtrangere("FK_PROTECTIONRESS_RESSOURCE")},
         {"GENREADMINISTRE", "Administre", 25, NonNul},
         {"IDENTUTILISATEUR", "Administre", SiUtilisateur, CleEtrangere("FK_PROTECTIONRESS_USER")},
         {"IDENTGROUPE", "Administre", SiGroupe, CleEtrangere("FK_PROTECTIONRESS_GRPUSER")}},
        {ClePrimaire("PK_SYV_PROTECTIONRESSOURCE")}};
};
// clang-format on
CLASSE_NET_TABLE(TNetProtectionRessource, TXiProtectionRessource, "PROTECTIONRESSOURCE")
