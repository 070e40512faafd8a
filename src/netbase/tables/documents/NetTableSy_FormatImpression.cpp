/*
 * Describes how a print format record is laid out in the base and exported to the SQL table
 * SYV_FORMATIMPRESSION, and registers that description under the code FIM.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/documents/TableSy_FormatImpression.h"

// clang-format off
struct TNetFormatImpression : NetTable<TypeFormatImpression> {
    Forme Courante{*this, 24, {"Ident", "NomDuFormat", En4Octets("GenreFormat"),
        IdentDe("NumeroFichierExterne", Table<TXiFichierExterne>, Obligatoire), "DateModification"}};

    // The unique index covers both columns, so two formats may share a name as long as their
    // GENREFORMAT differs.
    Sql Export{*this, "SYV_FORMATIMPRESSION",
        {{"IDENT", "Ident", NonNul}, {"NOMFORMAT", "NomDuFormat", 50, NonNul},
         {"GENREFORMAT", "GenreFormat", EnCardinal, NonNul},
         {"IDENTFICHIEREXTERNE", "NumeroFichierExterne", CleEtrangere("FK_FORMATIMPRFICHIEREXTERNE")},
         {"DATEMODIFICATION", "DateModification"}},
        {ClePrimaire("PK_SYV_FORMATIMPRESSION"), IndexUnique("IX_SYV_FORMATIMPRESSION", {"GENREFORMAT", "NOMFORMAT"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetFormatImpression, TXiFormatImpression, "FIM", 8, 0, 0, 0)
