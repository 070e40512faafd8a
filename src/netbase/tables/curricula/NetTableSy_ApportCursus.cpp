/*
 * Stores and exports the hours or shares that a course type brings to a subject of a cursus, one
 * article per contribution.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/curricula/TableSy_ApportCursus.h"

// clang-format off
struct TNetApportCursus : NetTable<TypeApportCursus> {
    // Four fields of 4 bytes make the 16. A missing course type may fall back to 0, while the
    // subject has no such fallback.
    Forme Courante{*this, 16, {"Ident", IdentDe("NumeroMatiereCursus", Table<TXiMatiereCursus>, Obligatoire),
        IdentDe("NumeroType", Table<TXiTypologieCours>, Obligatoire.Sinon(0)), "QuotiteMatiere"}};

    // The unique index admits one contribution per pair of subject and course type.
    Sql Export{*this, "SYV_APPORTCURSUS",
        {{"IDENT", "Ident", NonNul}, {"APPORT", "QuotiteMatiere"},
         {"IDENTMATIERECURSUS", "NumeroMatiereCursus", NonNul, CleEtrangere("FK_APPORTCURSUSMATIERECURSUS")},
         {"IDENTTYPE", "NumeroType", NonNul, CleEtrangere("FK_APPORTCURSUSTYPE")}},
        {ClePrimaire("PK_SYV_APPORTCURSUS"), IndexUnique("IX_SYV_APPORTCURSUS", {"IDENTMATIERECURSUS", "IDENTTYPE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetApportCursus, TXiApportCursus, "APPORTCURSUS", 8, 0, 0, 0)
