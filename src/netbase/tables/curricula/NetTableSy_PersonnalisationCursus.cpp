/*
 * Stores and exports the links between a resource's enrolment in a cursus and the contributions of
 * that cursus that are chosen for it.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/curricula/TableSy_PersonnalisationCursus.h"

// clang-format off
struct TNetPersonnalisationCursus : NetTable<TypePersonnalisationCursus> {
    // Both ends are mandatory, as a link has no content besides them.
    Forme Courante{*this, 12, {"Ident",
        IdentDe("NoRessourceCursus", Table<TXiRessourceCursus>, Obligatoire),
        IdentDe("NoApportCursus", Table<TXiApportCursus>, Obligatoire)}};

    // The unique index keeps a contribution from being linked twice to the same enrolment.
    Sql Export{*this, "SYV_PersonnalisationCursus",
        {{"IDENT", "Ident", NonNul},
         {"IDENTRESSOURCECURSUS", "NoRessourceCursus", NonNul, CleEtrangere("FK_PERSONNALISATIONCURSUSRESS")},
         {"IDENTAPPORTCURSUS", "NoApportCursus", NonNul, CleEtrangere("FK_PERSONNALISATIONCURSUSAPP")}},
        {ClePrimaire("PK_SYV_PERSONNALISATIONCURSUS"),
         IndexUnique("IX_SYV_PERSONNALISATIONCURSUS", {"IDENTRESSOURCECURSUS", "IDENTAPPORTCURSUS"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetPersonnalisationCursus, TXiPersonnalisationCursus, "PERSONNALISATIONCURSUS", 8, 0, 0, 0)
