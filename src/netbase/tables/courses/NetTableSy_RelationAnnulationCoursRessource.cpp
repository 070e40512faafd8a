/*
 * Reads, writes and exports the link between a cancellation and a resource, with the weeks it
 * covers. For older records those weeks are cut down to the ones the cancellation has.
 */
#include "netbase/forms/NetTable.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_RelationAnnulationCoursRessource.h"

struct TNetRelationAnnulationCoursRessource : NetTable<TypeRelationAnnulationCoursRessource> {
    // clang-format off
    Champs Relation{"Ident", IdentDe("NumeroAnnulationCours", Table<TXiAnnulationCours>, Obligatoire),
        IdentDe("NumeroRessource", Table<TXiRessource>, Obligatoire), "DomaineRelation"};

    Forme Courante{*this, 20, {Relation}};
    // The fields are those of Courante; this form is there so that ApresLecture can tell older
    // records by Lit.
    Forme Avant10_0_1{*this, Avant(10, 0, 1), 20, {Relation}};

    Sql Export{*this, "SYV_REL_ANNULCOURSRESS",
        {{"IDENT", "Ident", NonNul},
         {"IDENTANNULATIONCOURS", "NumeroAnnulationCours", NonNul, CleEtrangere("FK_REL_ANCOURSRESANNULATION")},
         {"IDENTRESSOURCE", "NumeroRessource", NonNul, CleEtrangere("FK_REL_ANNCOURSRESRESSOURCES")},
         {"DOMAINERELATION", "DomaineRelation"}},
        {ClePrimaire("PK_SYV_REL_ANNULCOURSRESS")}};
    // clang-format on

    // The old layout also held weeks that weren't cancelled.
    void ApresLecture(TypeRelationAnnulationCoursRessource& ARelation, LectureArticle&) override {
        if (!Lit(Avant10_0_1))
            return;
        // Cancellations must have been read by now. Weeks 3 to 6 against a cancellation of weeks 5
        // to 8 leave 5 and 6.
        const auto& annulation = Xi<TXiAnnulationCours>().GetArticleOuVide(ARelation.NumeroAnnulationCours);
        ARelation.DomaineRelation = ARelation.DomaineRelation * annulation.DomaineAnnulation;
    }
};
CLASSE_NET_TABLE(TNetRelationAnnulationCoursRessource, TXiRelationAnnulationCoursRessource,
                 "RELATIONANNULATIONCOURSRESSOURCE", 10, 0, 0, 0)
