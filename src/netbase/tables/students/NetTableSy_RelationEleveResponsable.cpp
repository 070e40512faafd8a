#include "netbase/forms/NetTable.h"
#include "objects/tables/students/TableSy_RelationEleveResponsable.h"

// clang-format off
struct TNetRelationEleveResponsable : NetTable<TypeRelationEleveResponsable> {
    static constexpr ReglesIdent ReglesPersonne{.Lecture = Obligatoire.Sinon(0), .Ecriture = Obligatoire};

    Forme Courante{*this, 22, {"Ident", IdentDe("NumeroEleve", Table<TXiEleve>, ReglesPersonne),
        IdentDe("NumeroResponsable", Table<TXiResponsable>, ReglesPersonne), "Niveau",
        IdentDe("NumeroLienParente", Table<TXiLienParente>, ReglesIndulgentes), "DestinataireBulletin",
        "DestinataireCourrier"}};

    Sql Export{*this, "SYV_REL_ETUDIANTRESPONSABLE",
        {{"IDENT", "Ident", NonNul}, {"NIVEAU", "Niveau", NonNul},
         {"IDENTETUDIANT", "NumeroEleve", CleEtrangere("FK_RELETUDIANTRESPETUDIANT")},
         {"IDENTRESPONSABLE", "NumeroResponsable", CleEtrangere("FK_RELETUDIANTRESPRESPONSABLE")},
         {"IDENTLIENPARENTE", "NumeroLienParente", CleEtrangere("FK_RELETUDIANTRESPLIENPARENTE")},
         {"DESTINATAIREBULLETIN", "DestinataireBulletin"}, {"DESTINATAIRECOURRIER", "DestinataireCourrier"}},
        {ClePrimaire("PK_SYV_RELETUDIANTRESPONSABLE"),
         IndexUnique("IX_SYV_RELETUDIANTRESP", {"IDENTETUDIANT", "IDENTRESPONSABLE"}),
         IndexUnique("IX_SYV_RELETUDIANTNIVEAU", {"IDENTETUDIANT", "NIVEAU"})}};
};
// clang-format on
CLASSE_NET_TABLE(TNetRelationEleveResponsable, TXiRelationEleveResponsable, "REB", 8, 0, 0, 0)
