/*
 * Stores and exports the links between resources and subjects, each with an optional second
 * subject that is particular to the link.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/curricula/TableSy_RelationRessourceMatiere.h"

// clang-format off
struct TNetRelationRessourceMatiere : NetTable<TypeRelationRessourceMatiere> {
    // The kind of resource takes one byte and the four idents 16, which makes 17. Only
    // NumeroMatierePerso may be missing.
    Forme Courante{*this, 17, {"Ident", "GenreRessource",
        IdentDe("NumeroRessource", Table<TXiRessource>, Obligatoire),
        IdentDe("NumeroMatiere", Table<TXiMatiere>, Obligatoire),
        IdentDe("NumeroMatierePerso", Table<TXiMatiere>, Facultatif)}};

    // The second subject is outside the unique index, so a resource can't have the same subject
    // twice with different personal ones. Its column may be null.
    Sql Export{*this, "SYV_REL_RESSOURCEMATIERE",
        {{"IDENT", "Ident", NonNul}, {"GENRERESSOURCE", "GenreRessource", 50, NonNul},
         {"IDENTRESSOURCE", "NumeroRessource", NonNul, CleEtrangere("FK_REL_RESSMATIERERESS")},
         {"IDENTMATIERE", "NumeroMatiere", NonNul, CleEtrangere("FK_REL_RESSMATIEREMATIERE")},
         {"IDENTMATIEREPERSO", "NumeroMatierePerso", CleEtrangere("FK_REL_RESSMATIEREMATPERS")}},
        {ClePrimaire("PK_SYV_REL_RESSMATIERE"),
         IndexUnique("IX_SYV_REL_RESSMATIERE", {"GENRERESSOURCE", "IDENTRESSOURCE", "IDENTMATIERE"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationRessourceMatiere, TXiRelationRessourceMatiere, "RELATIONRESSOURCEMATIERE", 5, 0, 0, 0)
