/*
 * Stores and exports the subjects attached to a cursus or to a module, with an optional label and
 * their ECTS credits.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/curricula/TableSy_MatiereCursus.h"

struct TXiCursus;
struct TXiModule;

// clang-format off
struct TNetMatiereCursus : NetTable<TypeMatiereCursus> {
    // GenreApport comes before NumeroElement because its value chooses the table: 0 for TXiCursus,
    // 1 for TXiModule. Both forms begin with these 18 bytes.
    Champs Debut{"Ident", IdentDe("NumeroMatiere", Table<TXiMatiere>, Obligatoire), "GenreApport",
        IdentSelon("NumeroElement", "GenreApport", {Table<TXiCursus>, Table<TXiModule>}, Obligatoire),
        IdentDe("NumeroLibelle", Table<TXiLibelleMatiereCursus>, Facultatif), "Nature"};

    Forme Courante{*this, 26, {Debut, "ECTS"}};
    // Only the last field differs: 18 + 4 = 22 with an Integer, 18 + 8 = 26 with a Double.
    Forme Avant8_0_5{*this, Avant(8, 0, 5), 22, {Debut,
        Converti<Integer>("ECTS", [](Integer AEntier) { return Double(AEntier); })}};

    // IDENTELEMENT has no foreign key, since it may point to either of two tables. The unique
    // index includes the kind for the same reason: cursus 5 and module 5 are different elements.
    Sql Export{*this, "SYV_MatiereCursus",
        {{"IDENT", "Ident", NonNul}, {"IDENTMATIERE", "NumeroMatiere", NonNul, CleEtrangere("FK_MatiereCursusMATIERE")},
         {"GENREAPPORT", "GenreApport", 50}, {"IDENTELEMENT", "NumeroElement", NonNul},
         {"IDENTLIBELLEMATIERECURSUS", "NumeroLibelle", CleEtrangere("FK_MatiereCursusLIBELLE")},
         {"NATUREAPPORT", "Nature", 50}, {"ECTS", "ECTS"}},
        {ClePrimaire("PK_SYV_MatiereCursus"),
         IndexUnique("IX_SYV_MatiereCursus", {"GENREAPPORT", "IDENTELEMENT", "IDENTMATIERE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetMatiereCursus, TXiMatiereCursus, "MATIERECURSUS", 8, 0, 0, 0)
