/*
 * Stores and exports the documents attached to a resource, each pointing to its content in the
 * table of external files.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/documents/TableSy_DocumentJoint.h"

// clang-format off
struct TNetDocumentJoint : NetTable<TypeDocumentJoint> {
    // These three idents take 12 bytes in both forms, and a document can lack neither its owner
    // nor its file.
    Champs Debut{"Ident", IdentDe("NumeroRessource", Table<TXiRessource>, Obligatoire),
        IdentDe("NumeroFichierExterne", Table<TXiFichierExterne>, Obligatoire)};

    Forme Courante{*this, 16, {Debut, "PathOriginalSurClient"}};
    // The path took up to 255 characters and one more byte: 12 + 256 = 268.
    Forme Avant8_0_0{*this, Avant(8, 0, 0), 268, {Debut, Ansi("PathOriginalSurClient", 255)}};

    // There is no unique index, so the same file may be attached more than once.
    Sql Export{*this, "SYV_DOCUMENTJOINT",
        {{"IDENT", "Ident", NonNul},
         {"IDENTPROFESSEUR", "NumeroRessource", NonNul, CleEtrangere("FK_DOCUMENTJOINTPROFESSEUR")},
         {"IDENTFICHIEREXTERNE", "NumeroFichierExterne", NonNul, CleEtrangere("FK_DOCUMENTJOINTFICHIEREXT")},
         {"PATHORIGINALSURCLIENT", "PathOriginalSurClient", 255}},
        {ClePrimaire("PK_SYV_DOCUMENTJOINT")}};
};
// clang-format on
CLASSE_NET_TABLE(TNetDocumentJoint, TXiDocumentJoint, "DOJ", 7, 0, 0, 0)
