/*
 * Stores and exports the modules with their label, code and owner, and reads two older forms in
 * which no owner was stored.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/curricula/TableSy_Module.h"

// clang-format off
struct TNetModule : NetTable<TypeModule> {
    Forme Courante{*this, 16, {"Ident", "Libelle", "Code",
        IdentDe("Proprietaire", Table<TXiCopieUtilisateur>, ReglesProprietaire)}};
    Forme Avant8_0_4{*this, Avant(8, 0, 4), 12, {"Ident", "Libelle", "Code", Vaut("Proprietaire", 0)}};
    // EstExtrait is read past and has no field in the article. It still counts in the size: 4 + 51
    // + 21 + 1 = 77.
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 77, {"Ident", Ansi("Libelle", 50), Ansi("Code", 20),
        SansChamp<Boolean>("EstExtrait"), Vaut("Proprietaire", 0)}};

    // The unique index bears on label and code together, so two modules may share a label if their
    // codes differ.
    Sql Export{*this, "SYV_MODULE",
        {{"IDENT", "Ident", NonNul}, {"LIBELLE", "Libelle", 255, NonNul}, {"CODE", "Code", 20},
         {"IDENTPROPRIETAIRE", "Proprietaire", CleEtrangere("FK_MODULEPROPRIO")}},
        {ClePrimaire("PK_SYV_MODULE"), IndexUnique("IX_SYV_MODULE", {"LIBELLE", "CODE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetModule, TXiModule, "MODULE", 5, 0, 0, 0)
