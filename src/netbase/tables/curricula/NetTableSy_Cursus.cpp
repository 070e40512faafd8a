/*
 * Stores and exports the cursus with their label, code and owner, and reads two older forms in
 * which no owner was stored.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/curricula/TableSy_Cursus.h"

// clang-format off
struct TNetCursus : NetTable<TypeCursus> {
    Forme Courante{*this, 16, {"Ident", "Libelle", "Code",
        IdentDe("Proprietaire", Table<TXiCopieUtilisateur>, ReglesProprietaire)}};
    // Vaut supplies the owner 0 without reading anything, hence 12 bytes and not 16.
    Forme Avant8_0_4{*this, Avant(8, 0, 4), 12, {"Ident", "Libelle", "Code", Vaut("Proprietaire", 0)}};
    // Short strings take their maximum length plus one byte: 4 + 51 + 21 = 76.
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 76, {"Ident", Ansi("Libelle", 50), Ansi("Code", 20), Vaut("Proprietaire", 0)}};

    // The owner's column may be null, unlike the label's.
    Sql Export{*this, "SYV_CURSUS",
        {{"IDENT", "Ident", NonNul}, {"LIBELLE", "Libelle", 50, NonNul}, {"CODE", "Code", 20},
         {"IDENTPROPRIETAIRE", "Proprietaire", CleEtrangere("FK_CURSUSPROPRIO")}},
        {ClePrimaire("PK_SYV_CURSUS"), IndexUnique("IX_SYV_CURSUS", {"LIBELLE", "CODE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetCursus, TXiCursus, "CURSUS")
