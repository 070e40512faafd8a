/*
 * Links programme contents to attached documents, one record for each link, with a single layout
 * and an export to the SQL table SYV_REL_DOCUMENTJOINT.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/documents/TableSy_RelationDocumentJoint.h"

// clang-format off
struct TNetRelationDocumentJoint : NetTable<TypeRelationDocumentJoint> {
    Forme Courante{*this, 12, {"Ident",
        IdentDe("NumeroProgrammeContenu", Table<TXiProgrammeContenu>, Obligatoire),
        IdentDe("NumeroDocumentJoint", Table<TXiDocumentJoint>, Obligatoire)}};

    // The unique index bars a second link between the same two records, while a document can still
    // be attached to several contents.
    Sql Export{*this, "SYV_REL_DOCUMENTJOINT",
        {{"IDENT", "Ident", NonNul},
         {"IDENTPROGRAMMECONTENU", "NumeroProgrammeContenu", NonNul, CleEtrangere("FK_RELDOCJOINTPROGRCONT")},
         {"IDENTDOCUMENTJOINT", "NumeroDocumentJoint", NonNul, CleEtrangere("FK_RELDOCJOINTDOCJOINT")}},
        {ClePrimaire("PK_SYV_REL_DOCUMENTJOINT"),
         IndexUnique("IX_SYV_REL_DOCUMENTJOINT", {"IDENTPROGRAMMECONTENU", "IDENTDOCUMENTJOINT"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationDocumentJoint, TXiRelationDocumentJoint, "RDJ", 7, 0, 0, 0)
